#include "extension/time/time_editor.hpp"

#include <algorithm>

#include "engine/object/engine.hpp"
#include "extension/runtime/lists/ext_queue.hpp"

namespace zolvek::time::TimeEditor {

static constexpr size_t kFramesToSmooth = 10;
static constexpr float kLongestFrame = 0.033f;

namespace {

struct SimulatedTime {
  double now = 0;
  float delta = 0, smoothDelta = 0;
  std::deque<float> lastDeltas;

  void Smooth() {
    smoothDelta = (extension::runtime::ExtQueue::GetSum(lastDeltas) + delta) / float(lastDeltas.size() + 1);
    lastDeltas.push_back(delta);
    if (lastDeltas.size() > kFramesToSmooth) lastDeltas.pop_front();
  }
};

}  // namespace

static SimulatedTime scaled, unscaled;
static float simulatedScale = 1;
static bool isInHyperSampling = false;

static bool IsPlaying() {
  return engine::Engine::IsRunning();
}

double time() {
  return IsPlaying() ? engine::Now().time : scaled.now;
}
double unscaledTime() {
  return IsPlaying() ? engine::Now().realTime : unscaled.now;
}
double fixedTime() {
  return engine::Now().fixedTime;
}
double fixedUnscaledTime() {
  return engine::Now().fixedRealTime;
}
double TimeEditorAndRunTime() {
  return IsPlaying() ? fixedTime() : time();
}
double TimeUnscaledEditorAndRunTime() {
  return IsPlaying() ? fixedUnscaledTime() : unscaledTime();
}

double ChosenTime(bool useUnscaleTime, bool useFixedTime) {
  if (useFixedTime) return useUnscaleTime ? fixedUnscaledTime() : fixedTime();
  return useUnscaleTime ? unscaledTime() : time();
}

float timeScale() {
  return IsPlaying() ? engine::Now().timeScale : simulatedScale;
}
void SetTimeScale(float timeScale) {
  (IsPlaying() ? engine::Now().timeScale : simulatedScale) = timeScale;
}

float deltaTime() {
  return IsPlaying() ? engine::Now().delta : scaled.delta;
}
float unscaledDeltaTime() {
  return IsPlaying() ? engine::Now().realDelta : unscaled.delta;
}
float smoothDeltaTime() {
  if (IsPlaying()) return engine::Now().smoothDelta;
  return simulatedScale == 0 ? 0 : scaled.smoothDelta;
}
float smoothUnscaledDeltaTime() {
  return IsPlaying() ? engine::Now().smoothDelta : unscaled.smoothDelta;
}
float fixedDeltaTime() {
  return IsPlaying() ? engine::Now().fixedStep : smoothDeltaTime();
}

void StartCoolDown(bool hyperSampling) {
  isInHyperSampling = hyperSampling;
  scaled.now = unscaled.now = 0;
}
void StopHyperSampling() {
  isInHyperSampling = false;
}
bool IsInHyperSampling() {
  return isInHyperSampling;
}

void AdvanceFromOneFrame(float deltaTime) {
  CalculateDeltaTimes(deltaTime);
  AdvanceTime();
}
void AdvanceInHyperSampling(float deltaTime) {
  AdvanceFromOneFrame(deltaTime);
}

void CalculateDeltaTimes(float deltaTime) {
  unscaled.delta = deltaTime;
  scaled.delta = deltaTime * timeScale();
  ClampDeltaTime();
  SetSmoothDeltaTimes();
}
void ClampDeltaTime() {
  if (!isInHyperSampling) scaled.delta = std::min(scaled.delta, kLongestFrame);
}
void SetSmoothDeltaTimes() {
  scaled.Smooth();
  unscaled.Smooth();
}
void AdvanceTime() {
  scaled.now += scaled.delta;
  unscaled.now += unscaled.delta;
}

}  // namespace zolvek::time::TimeEditor
