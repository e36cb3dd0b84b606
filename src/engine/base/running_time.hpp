#pragma once
#include <ctime>

namespace engine {

// Seconds since the device was started, also those that it slept. Nobody can set this clock.
inline double RunningTime() {
  timespec now;
  clock_gettime(CLOCK_BOOTTIME, &now);
  return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

}  // namespace engine
