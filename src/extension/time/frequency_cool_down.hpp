#pragma once

namespace zolvek::time {

// Ready once a given time has passed. Like the chronometer it costs nothing between two questions.
class FrequencyCoolDown {
 public:
  void StartCoolDown(float time, bool useUnscaleTime = false, bool useFixedTime = false);
  void Reset();
  void Pause();
  void Resume();

  float DepartureTime() const { return _departureTime; }
  bool IsStarted() const { return _isStarted; }
  bool IsInPause() const { return _isInPause; }

  double GetTimeScaledOrNot() const;
  float GetTimer() const;  // seconds left
  bool IsReady(bool canDoReset = false);
  bool IsFinished(bool resetIfFinished = false) { return IsReady(resetIfFinished); }
  bool IsRunning() const { return _isStarted && !HasPassed(); }  // a paused one too
  bool IsNotRunning() const { return !IsRunning(); }

 private:
  bool HasPassed() const;

  double _currentTime = 0;   // when it will be ready
  float _departureTime = 0;  // how long it was started for
  float _savePause = 0;      // what was left at the pause
  bool _isStarted = false, _isInPause = false;
  bool _useUnscaleTime = false, _useFixedTime = false;
};

}  // namespace zolvek::time
