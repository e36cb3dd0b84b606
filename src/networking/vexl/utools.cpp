#include "networking/vexl/utools.hpp"

#include <cmath>
#include <cstdio>

namespace VEXL {

static std::string TwoDigits(double number, int decimals = 0) {
  int width = 2 + (decimals ? decimals + 1 : 0) + (number < 0);
  char text[64];
  std::snprintf(text, sizeof text, "%0*.*f", width, decimals, number + 0.0);  // + 0.0: no "-0"
  return text;
}

std::string UTools::SecoundToHour(float secound) {
  return TwoDigits(std::floor(secound / 3600));
}
std::string UTools::SecoundToMinute(float secound) {
  return TwoDigits(std::floor(secound / 60));
}
// nearbyint takes a half to its even neighbour.
std::string UTools::SecoundToSecound(float secound) {
  return TwoDigits(std::nearbyint(std::fmod(secound, 60.f)));
}
std::string UTools::SecoundToSecoundMs(float secound) {
  return TwoDigits(std::nearbyint(double(std::fmod(secound, 60.f)) * 100) / 100, 2);
}

}  // namespace VEXL
