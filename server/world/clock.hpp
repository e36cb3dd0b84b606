#pragma once
#include <cstdint>
#include <functional>
#include <map>

namespace server {

using Timer = int64_t;  // 0 is none

// The servers' time. It moves only when it is turned: by a thread in play, by hand in tests.
class Clock {
 public:
  explicit Clock(double now) : _now(now) {}
  double Now() const { return _now; }  // in Unix seconds

  Timer After(double seconds, std::function<void()> work);
  void Cancel(Timer timer);  // harmless for one that is over
  // Does the work that falls due, each at its own time. False when there was none.
  bool Turn(double seconds);

 private:
  double _now;
  Timer _lastTimer = 0;
  std::map<std::pair<double, Timer>, std::function<void()>> _waiting;  // the next one first
};

}  // namespace server
