/*
 * Checks the chronometer, the cool-down and the ease against time that is moved by hand. The
 * fixture owns an engine, and stepping it moves the clocks by the seconds given, so no test has to
 * wait. Each test starts a clock, lets time pass and compares the getters with sums that can be
 * done in the head. The last test has no engine: it feeds single frames to TimeEditor, whose
 * static state outlives the test.
 */
#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "extension/time/frequency_chrono.hpp"
#include "extension/time/frequency_cool_down.hpp"
#include "extension/time/frequency_ease.hpp"
#include "extension/time/time_editor.hpp"

using namespace zolvek::time;

namespace {

class Clocks : public testing::Test {
 protected:
  void Pass(float seconds) { engine.Step(seconds); }
  engine::Engine engine;
  FrequencyChrono chrono;
  FrequencyCoolDown coolDown;
};

TEST_F(Clocks, AChronometerStopsAtItsEnd) {
  Pass(10);
  EXPECT_EQ(chrono.GetTimer(), 0);
  EXPECT_EQ(chrono.GetCurrentPercentFromTheEnd(), 0);
  EXPECT_TRUE(chrono.IsNotRunning() && chrono.IsNotStartedOrFinished() && !chrono.IsFinished());

  chrono.StartChrono(2);
  Pass(0.5f);
  EXPECT_EQ(chrono.GetCurrentPercentFromTheEnd(), 0.25f);
  EXPECT_TRUE(chrono.IsRunning() && !chrono.IsFinished());
  // The first step lands exactly on the end (0.5 + 1.5 = 2), the second goes past it; the timer
  // stays at 2 both times.
  for (float more : {1.5f, 1.f}) {
    Pass(more);
    EXPECT_EQ(chrono.GetTimer(), 2);
    EXPECT_EQ(chrono.GetCurrentPercentFromTheEnd(), 1);
    EXPECT_TRUE(chrono.IsFinished() && chrono.IsNotRunning());
  }
  // Passing true uses up the end: the first call reports it, the next one does not, and the
  // percentage falls back to 0.
  EXPECT_TRUE(chrono.IsFinished(true));
  EXPECT_FALSE(chrono.IsFinished(true));
  EXPECT_EQ(chrono.GetCurrentPercentFromTheEnd(), 0);
}

TEST_F(Clocks, AChronometerLoopsOrRunsForEver) {
  chrono.StartChrono(2, true);
  Pass(5);
  // 5 seconds in a loop of 2 are two full rounds and 1 second, half of the third.
  EXPECT_EQ(chrono.GetTimer(), 1);
  EXPECT_EQ(chrono.GetCurrentPercentFromTheEnd(), 0.5f);
  EXPECT_TRUE(chrono.IsRunning() && !chrono.IsFinished() && chrono.IsNotStartedOrFinished());

  for (bool byTime : {true, false}) {
    if (byTime)
      chrono.StartChrono(-5, true);
    else
      chrono.StartChrono(true);
    Pass(7);
    // A negative duration and no duration both give an endless run with a maximum of -1, hence 7 /
    // -1 = -7.
    EXPECT_EQ(chrono.MaxTime(), -1);
    EXPECT_EQ(chrono.GetCurrentPercentFromTheEnd(), -7);
    EXPECT_TRUE(chrono.IsRunning() && !chrono.IsFinished());
  }
}

TEST_F(Clocks, APausedChronometerKeepsItsTimeButNotItsEnd) {
  chrono.StartChrono(2);
  Pass(0.5f);
  chrono.Pause();
  Pass(1);
  EXPECT_EQ(chrono.GetTimer(), 0.5f);
  EXPECT_EQ(chrono.GetCurrentPercentFromTheEnd(), 0.25f);
  Pass(2);
  // The pause holds the timer at 0.5, but the end still follows the time since the start: 0.5 + 1
  // + 2 = 3.5 is past 2.
  EXPECT_EQ(chrono.GetCurrentPercentFromTheEnd(), 1);
  EXPECT_TRUE(chrono.IsFinished() && chrono.IsRunning());
  chrono.Resume();
  EXPECT_EQ(chrono.GetTimer(), 0.5f);
  chrono.ManualForward(1);
  EXPECT_EQ(chrono.GetTimer(), 1.5f);
  // The share is of the whole duration: -0.5 of 2 seconds takes 1.5 back to 0.5.
  chrono.MoveForwardOfXPercent(-0.5f);
  EXPECT_EQ(chrono.GetTimer(), 0.5f);
}

TEST_F(Clocks, ACoolDownIsReadyWhenItsTimeHasPassed) {
  EXPECT_FALSE(coolDown.IsReady() || coolDown.IsRunning());
  coolDown.StartCoolDown(-3);
  EXPECT_EQ(coolDown.DepartureTime(), 0);
  EXPECT_TRUE(coolDown.IsReady() && coolDown.IsNotRunning());

  coolDown.StartCoolDown(2);
  Pass(0.5f);
  coolDown.Pause();
  Pass(5);
  EXPECT_TRUE(coolDown.IsRunning() && !coolDown.IsReady());
  // A cool-down's timer tells what is left, 2 - 0.5 = 1.5, and the 5 paused seconds do not count.
  EXPECT_EQ(coolDown.GetTimer(), 1.5f);
  coolDown.Resume();
  Pass(1.5f);
  EXPECT_TRUE(coolDown.IsFinished(true));
  EXPECT_FALSE(coolDown.IsFinished(true) || coolDown.IsStarted());
}

TEST_F(Clocks, GameTimeCanStandStillWhileRealTimeRuns) {
  TimeEditor::SetTimeScale(0);
  coolDown.StartCoolDown(1);
  // The third argument makes the chronometer follow real time, which a time scale of 0 does not
  // stop.
  chrono.StartChrono(1, false, true);
  Pass(2);
  EXPECT_FALSE(coolDown.IsReady());
  EXPECT_TRUE(chrono.IsFinished());
  coolDown.StartCoolDown(0);
  EXPECT_TRUE(coolDown.IsReady());
}

TEST_F(Clocks, AnEaseGoesForwardAndBack) {
  FrequencyEase ease;
  ease.StartOrContinue();
  Pass(0.5f);
  ease.StartOrContinue();
  EXPECT_NEAR(ease._currentTime, 0.5f, 0.021f);
  EXPECT_NEAR(ease.Evaluate(), 0.5f * 0.5f * 5, 0.1f);
  Pass(2);
  ease.BackToTime();
  EXPECT_EQ(ease._currentTime, 0);
  EXPECT_FALSE(ease._timerStarted || ease._timerIsEnding);
}

TEST(SimulatedClock, CutsAndSmoothsItsFrames) {
  TimeEditor::StartCoolDown(false);
  FrequencyChrono chrono;
  chrono.StartChrono(1);
  for (int i = 0; i < 10; ++i) TimeEditor::AdvanceFromOneFrame(0.05f);
  // Each frame of 0.05 is cut to 0.033 for the game's time, so ten give 0.33, while the unscaled
  // time gets the full 0.5.
  EXPECT_NEAR(chrono.GetTimer(), 0.33f, 1e-5f);
  EXPECT_NEAR(TimeEditor::unscaledTime(), 0.5, 1e-5);
  TimeEditor::AdvanceFromOneFrame(0.011f);
  EXPECT_NEAR(TimeEditor::smoothDeltaTime(), (10 * 0.033f + 0.011f) / 11, 1e-6f);

  TimeEditor::StartCoolDown(true);
  TimeEditor::AdvanceInHyperSampling(0.05f);
  // In hyper sampling the same frame of 0.05 is not cut.
  EXPECT_EQ(TimeEditor::deltaTime(), 0.05f);
  TimeEditor::StopHyperSampling();
}

}  // namespace
