#pragma once

namespace engine {

// Game time runs with the time scale, real time does not. All in seconds since the start.
struct Clock {
  long frame = 0;
  double time = 0, realTime = 0;
  float delta = 0, realDelta = 0, smoothDelta = 0;  // of this frame

  float fixedStep = 0.02f;
  double fixedTime = 0, fixedRealTime = 0;

  float timeScale = 1;
  int targetFrameRate = 60;
  bool inFixedStep = false;
};

// The running engine's; all zero without one.
Clock& Now();

}  // namespace engine
