#pragma once
#include "engine/base/curve.hpp"

namespace zolvek::time {

// A speed that follows a curve, one frame forward or back at a time.
struct FrequencyEase {
  float _speedIn = 5;
  engine::AnimationCurve _animationCurve{{{0, 0}, {1, 1}}};
  bool _timerStarted = false;
  bool _timerIsEnding = false;
  float _timeEnd = 0;
  float _currentTime = 0;  // on the curve
  double _previousTimeFrame = 0;

  void Init() { *this = {}; }
  void StartCoolDown(float _maxSecond);
  void StartOrContinue();
  void BackToTime();
  void AddOneFrame() { Advance(1); }
  void RemoveOneFrame() { Advance(-1); }
  float Evaluate() const;  // how far to go in this frame

 private:
  void Advance(int direction);
};

}  // namespace zolvek::time
