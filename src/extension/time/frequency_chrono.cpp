/*
 * Computes the elapsed time from a start moment and the chosen clock, with no counter to update.
 * Pausing saves the elapsed time, and resuming moves the start so that the pause doesn't count. A
 * loop wraps the timer instead of ending.
 */
#include "extension/time/frequency_chrono.hpp"

#include <algorithm>
#include <cmath>

#include "extension/time/time_editor.hpp"

namespace zolvek::time {

void FrequencyChrono::StartChrono(float maxTime, bool loop, bool useUnscaleTime, bool useFixedTime) {
  _useUnscaleTime = useUnscaleTime;
  _useFixedTime = useFixedTime;
  // Reset reads the clock that the two flags pick and clears _loop and _isStarted, so the flags
  // are set before it and the rest after.
  Reset();
  _maxTime = maxTime < 0 ? -1 : maxTime;
  _loop = loop && maxTime > 0;
  _isStarted = true;
}

void FrequencyChrono::Reset() {
  _timeStart = GetTimeScaledOrNot();
  _loop = _isInPause = _isStarted = false;
}

void FrequencyChrono::Pause() {
  if (_isInPause) return;
  _saveTime = GetTimer(false);
  _isInPause = true;
}

void FrequencyChrono::Resume() {
  if (!_isInPause) return;
  // With 4 seconds saved and the clock at 50, the start becomes 46 and counting goes on from 4.
  _timeStart = GetTimeScaledOrNot() - _saveTime;
  _isInPause = false;
}

void FrequencyChrono::ManualForward(float jumpInTime) {
  _timeStart -= jumpInTime;
  // Resume computes the start from _saveTime, so a jump made during a pause would be lost without
  // this.
  _saveTime += jumpInTime;
}

double FrequencyChrono::GetTimeScaledOrNot() const {
  return TimeEditor::ChosenTime(_useUnscaleTime, _useFixedTime);
}

float FrequencyChrono::GetTimer(bool managePause) const {
  if (!_isStarted) return 0;
  if (managePause && _isInPause) return _saveTime;
  // A longest time of 10 and 23 elapsed seconds give 3.
  if (_loop) return float(std::fmod(Elapsed(), _maxTime));
  if (!HasEnd()) return float(Elapsed());
  // Clamped on both sides, since a jump backward can put the start ahead of the clock and make the
  // elapsed time negative.
  return float(std::clamp<double>(Elapsed(), -std::abs(_maxTime), std::abs(_maxTime)));
}

bool FrequencyChrono::IsTimeExceedMaxTime() const {
  return _maxTime >= 0 && GetTimeScaledOrNot() >= _timeStart + _maxTime;
}

bool FrequencyChrono::IsRunning() const {
  return _isStarted && (_isInPause || _loop || !IsTimeExceedMaxTime());
}

bool FrequencyChrono::IsNotStartedOrFinished() const {
  if (!_isStarted) return true;
  return !_isInPause && HasEnd() && std::abs(Elapsed()) >= _maxTime;
}

bool FrequencyChrono::IsFinished(bool resetIfFinished) {
  bool finished = _isStarted && !_loop && IsTimeExceedMaxTime();
  if (finished && resetIfFinished) Reset();
  return finished;
}

float FrequencyChrono::GetCurrentPercentFromTheEnd() const {
  // A finished chronometer no longer counts as running and would fall to 0 below, so its 1 is
  // answered first.
  if (_isStarted && !_loop && IsTimeExceedMaxTime()) return 1;
  return IsRunning() ? GetTimer() / _maxTime : 0;
}

}  // namespace zolvek::time
