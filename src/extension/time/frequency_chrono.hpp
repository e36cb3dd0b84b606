#pragma once
#include <concepts>

namespace zolvek::time {

// Counts the seconds since its start, up to a longest time or in a loop. Nothing runs between two questions:
// every answer is computed from the clock. It looks at the clock alone for its end, so a paused one finishes
// too.
class FrequencyChrono {
 public:
  // A negative time means without end; only one with an end can loop.
  void StartChrono(float maxTime, bool loop = false, bool useUnscaleTime = false, bool useFixedTime = false);
  void StartChrono(std::same_as<bool> auto useUnscaleTime, bool useFixedTime = false) {  // without end
    StartChrono(-1.f, false, useUnscaleTime, useFixedTime);
  }
  void StartChrono(std::same_as<bool> auto, bool, bool) = delete;  // its first flag would count as seconds
  void Reset();
  void Pause();
  void Resume();
  void ManualForward(float jumpInTime);
  void ManualBackward(float jumpInTime) { ManualForward(-jumpInTime); }
  void MoveForwardOfXPercent(float percent) { ManualForward(_maxTime * percent); }

  float MaxTime() const { return _maxTime; }
  void SetMaxTime(float maxTime) { _maxTime = maxTime; }
  bool IsInPause() const { return _isInPause; }
  bool IsStarted() const { return _isStarted; }

  double GetTimeScaledOrNot() const;
  float GetTimer(bool managePause = true) const;  // not managed, it runs on through a pause
  bool IsTimeExceedMaxTime() const;
  bool IsRunning() const;
  bool IsNotRunning() const { return !IsRunning(); }
  bool IsNotStartedOrFinished() const;  // a looping one has finished after its first round
  bool IsFinished(bool resetIfFinished = false);
  // From 0 to 1, where it stays until the reset; without an end it is minus the elapsed time.
  float GetCurrentPercentFromTheEnd() const;

 private:
  bool HasEnd() const { return _maxTime != -1; }
  double Elapsed() const { return GetTimeScaledOrNot() - _timeStart; }

  double _timeStart = 0;
  float _maxTime = -1;
  float _saveTime = 0;  // elapsed at the pause
  bool _loop = false, _isInPause = false, _isStarted = false;
  bool _useUnscaleTime = false, _useFixedTime = false;
};

}  // namespace zolvek::time
