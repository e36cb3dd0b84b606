#pragma once

// The clocks that the timing helpers read: the running engine's, or without one a simulated clock that tools
// advance by hand. Moments are doubles, so that they stay exact however long the client runs.
namespace zolvek::time::TimeEditor {

double time();
double unscaledTime();
double fixedTime();
double fixedUnscaledTime();
double TimeEditorAndRunTime();  // fixed steps while the engine runs
double TimeUnscaledEditorAndRunTime();
double ChosenTime(bool useUnscaleTime, bool useFixedTime);

float timeScale();
void SetTimeScale(float timeScale);

float deltaTime();
float unscaledDeltaTime();
float smoothDeltaTime();
float smoothUnscaledDeltaTime();
float fixedDeltaTime();

// ---- the simulated clock. Its scaled frames are cut to 0.033 s, except in hyper-sampling.
void StartCoolDown(bool hyperSampling);  // from 0 again
void StopHyperSampling();
bool IsInHyperSampling();
void AdvanceFromOneFrame(float deltaTime);
void AdvanceInHyperSampling(float deltaTime);
// The steps of such a frame: its lengths, cut and smoothed, then the moments.
void CalculateDeltaTimes(float deltaTime);
void ClampDeltaTime();
void SetSmoothDeltaTimes();
void AdvanceTime();

}  // namespace zolvek::time::TimeEditor
