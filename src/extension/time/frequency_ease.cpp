/*
 * Moves a position along an animation curve by the fixed time passed since the last step, and
 * turns the curve's value there into an amount for one frame.
 */
#include "extension/time/frequency_ease.hpp"

#include <algorithm>

#include "extension/time/time_editor.hpp"

namespace zolvek::time {

void FrequencyEase::StartCoolDown(float _maxSecond) {
  _timeEnd = _maxSecond;
  _currentTime = 0;
  _timerStarted = true;
  _timerIsEnding = false;
  _previousTimeFrame = TimeEditor::fixedTime();
}

void FrequencyEase::StartOrContinue() {
  auto& keys = _animationCurve.Keys();
  float end = keys.empty() ? 0 : keys.back().time;
  if (!_timerStarted) return StartCoolDown(end);
  // Taken from the last key at each call, so a changed curve takes effect while it runs.
  _timeEnd = end;
  AddOneFrame();
}

void FrequencyEase::BackToTime() {
  if (!_timerStarted && !_timerIsEnding) return;
  _timerStarted = false;
  RemoveOneFrame();
  // Advance stops at exactly 0, so this turns false once the way back is done.
  _timerIsEnding = _currentTime != 0;
}

void FrequencyEase::Advance(int direction) {
  double now = TimeEditor::fixedTime();
  float moved = _currentTime + float(direction * (now - _previousTimeFrame));
  // At 0.98, a forward step of 0.04 with an end of 1 gives 1, not 1.02.
  _currentTime = std::min(std::max(moved, 0.f), _timeEnd);
  _previousTimeFrame = now;
}

float FrequencyEase::Evaluate() const {
  return _animationCurve.Evaluate(_currentTime) * TimeEditor::deltaTime() * _speedIn;
}

}  // namespace zolvek::time
