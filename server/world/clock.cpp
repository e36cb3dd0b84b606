#include "server/world/clock.hpp"

#include <algorithm>
#include <stdexcept>

#include "engine/base/log.hpp"

namespace server {

Timer Clock::After(double seconds, std::function<void()> work) {
  _waiting[{_now + std::max(seconds, 0.0), ++_lastTimer}] = std::move(work);
  return _lastTimer;
}

void Clock::Cancel(Timer timer) {
  std::erase_if(_waiting, [&](auto& waiting) { return waiting.first.second == timer; });
}

bool Clock::Turn(double seconds) {
  double end = _now + seconds;
  bool worked = false;
  while (!_waiting.empty() && _waiting.begin()->first.first <= end) {
    auto due = _waiting.extract(_waiting.begin());
    _now = due.key().first;
    worked = true;
    try {
      due.mapped()();
    } catch (const std::exception& error) {
      engine::LogError(std::string("server: a timer: ") + error.what());
    }
  }
  _now = end;
  return worked;
}

}  // namespace server
