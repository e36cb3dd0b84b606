/*
 * Keeps the clock time at which it will be ready and compares it with the chosen clock at each
 * question. A pause saves what is left, and resuming sets a new ready time from that.
 */
#include "extension/time/frequency_cool_down.hpp"

#include <algorithm>

#include "extension/time/time_editor.hpp"

namespace zolvek::time {

static bool RunsBackwards() {
  return TimeEditor::timeScale() < 0;
}

void FrequencyCoolDown::StartCoolDown(float time, bool useUnscaleTime, bool useFixedTime) {
  _useUnscaleTime = useUnscaleTime;
  _useFixedTime = useFixedTime;
  _departureTime = std::max(time, 0.f);
  Reset();
  // Reset has just set _currentTime to now: at 100, a time of 5 gives 105, or 95 under a negative
  // time scale, where the clock is expected to count down.
  _currentTime += RunsBackwards() ? -_departureTime : _departureTime;
  _isStarted = true;
}

void FrequencyCoolDown::Reset() {
  _isStarted = _isInPause = false;
  _currentTime = GetTimeScaledOrNot();
}

void FrequencyCoolDown::Pause() {
  if (_isInPause || !_isStarted) return;
  // Taken before the flag is set, because a paused GetTimer answers with the old _savePause.
  _savePause = GetTimer();
  _isInPause = true;
}

void FrequencyCoolDown::Resume() {
  if (!_isInPause || !_isStarted) return;
  _currentTime = GetTimeScaledOrNot() + _savePause;
  _isInPause = false;
}

double FrequencyCoolDown::GetTimeScaledOrNot() const {
  return TimeEditor::ChosenTime(_useUnscaleTime, _useFixedTime);
}

bool FrequencyCoolDown::HasPassed() const {
  if (!_isStarted || _isInPause) return false;
  double now = GetTimeScaledOrNot();
  return RunsBackwards() ? now < _currentTime : now >= _currentTime;
}

float FrequencyCoolDown::GetTimer() const {
  if (!_isStarted || HasPassed()) return 0;
  return _isInPause ? _savePause : float(_currentTime - GetTimeScaledOrNot());
}

bool FrequencyCoolDown::IsReady(bool canDoReset) {
  bool ready = HasPassed();
  // The reset clears the start, so with canDoReset the answer is true once per start.
  if (ready && canDoReset) Reset();
  return ready;
}

}  // namespace zolvek::time
