/*
 * Puts curve look-ups, easing functions, number ranges, a value filtered over time and positions
 * on a closed loop through literal inputs with known results. Most tests are plain calls on local
 * objects and share no state. The filtering test alone creates an engine, because its value moves
 * on only when an engine step lets time pass. The first test keeps a log recorder in scope, since
 * its failing calls report themselves through the log.
 */
#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "extension/curves/easing.hpp"
#include "extension/curves/ext_animation_curve.hpp"
#include "extension/curves/filtering_value.hpp"
#include "extension/curves/ranges.hpp"
#include "extension/curves/zk_loop.hpp"
#include "support/log_recorder.hpp"

using engine::AnimationCurve;
using namespace zolvek::extension::runtime;
using namespace ExtAnimationCurve;

namespace {

TEST(ExtAnimationCurve, DefaultCurvesAndExtremes) {
  for (float x : {0.f, 0.25f, 0.5f, 1.f}) EXPECT_FLOAT_EQ(GetDefaultCurve(EaseType::LINEAR).Evaluate(x), x);
  AnimationCurve ease = GetDefaultCurve(EaseType::EASE_IN_OUT);
  EXPECT_EQ(ease.Evaluate(0.5f), 0.5f);
  EXPECT_LT(ease.Evaluate(0.1f), 0.05f);
  EXPECT_TRUE(GetDefaultCurve(EaseType(7)).Keys().empty());

  LogRecorder log;
  // The value 3 stands at index 1 and at index 2, so the maximum's index of 1 shows that the first
  // of equal keys wins.
  AnimationCurve steps = *GetCurveFromDatas({0, 0.5f, 1}, {1, 3, 3});
  EXPECT_EQ(GetMaxValue(steps).value, 3);
  EXPECT_EQ(GetMaxValue(steps).index, 1);
  EXPECT_EQ(GetMinValue(steps).index, 0);
  EXPECT_EQ(GetMaxTime(Scale(steps, 2)), 2);
  // Scale changes the curve it is given: the middle key was at 0.5 and now stands at 1, so later
  // lines would see the stretched times.
  EXPECT_EQ(steps.Keys()[1].time, 1);
  EXPECT_TRUE(log.Lines().empty());
  EXPECT_EQ(GetMinValue({}).index, -1);
  EXPECT_FALSE(GetCurveFromDatas({1, 2, 3}, {1, 2}));
  EXPECT_TRUE(log.Has("W no keys") && log.Has("E array not suitable"));
}

TEST(ExtAnimationCurve, FindsTheTimeOfAValue) {
  AnimationCurve rising = AnimationCurve::Linear(0, 0, 1, 1), falling = AnimationCurve::Linear(0, 1, 2, 0);
  EXPECT_NEAR(EvaluateInverse(rising, 0.25f, 0.001f), 0.25f, 0.001f);
  // This line falls from 1 to 0 over two units of time, so the value 0.25 is reached at 1.5; the
  // search must work on falling curves too.
  EXPECT_NEAR(EvaluateInverse(falling, 0.25f, 0.001f), 1.5f, 0.001f);
  AnimationCurve straight({{0, 0, 2, 2}, {1, 2, 2, 2}});
  EXPECT_FLOAT_EQ(EvaluateInverseMonotonic(straight, 0.5f), 0.25f);
  AnimationCurve down({{0, 2, -2, -2}, {1, 0, -2, -2}});
  EXPECT_FLOAT_EQ(EvaluateInverseMonotonic(down, 0.5f), 0.75f);
  EXPECT_EQ(EvaluateInverse({}, 1, 0), 0);
}

TEST(Easing, EndsAtOne) {
  EXPECT_FLOAT_EQ(Easing::EaseOutQuint(0.5f), 0.96875f);
  // The elastic curve already passes through 1 at 0.075, long before its end, while at the end it
  // is only close to 1 and needs a tolerance.
  EXPECT_FLOAT_EQ(Easing::EaseOutElastic(0.075f), 1);
  EXPECT_NEAR(Easing::EaseOutElastic(1), 1, 0.001f);
}

TEST(Ranges, MapProgressToValues) {
  EXPECT_EQ((range::IntRange{1, 50}).Length(), 50);
  // Both ends count: 1 to 50 gives 50 - 1 + 1. A reversed range is not refused and gives 1 - 5 + 1
  // = -3.
  EXPECT_EQ((range::IntRange{5, 1}).Length(), -3);
  EXPECT_FLOAT_EQ((range::FloatProgressRange{30, 400}).Evaluate(0.5f), 215);
  // The order goes by Max, not by Min or length: 1, 1, 2, 3. The two ranges ending at 1 come out
  // with 5 before 6.
  auto sorted = range::FloatRange::Sort({{0, 3}, {5, 1}, {0, 2}, {6, 1}});
  EXPECT_TRUE(sorted[0].Min == 5 && sorted[1].Min == 6 && sorted[2].Max == 2 && sorted[3].Max == 3);

  range::FloatMinMax minMax(10, 20, 12);
  minMax.Ease = AnimationCurve::Linear(0, 0, 1, 1);
  EXPECT_FLOAT_EQ(minMax.Percent, 0.2f);
  // The current value runs downwards from the maximum: 20 - 0.2 * 10 = 18.
  EXPECT_FLOAT_EQ(minMax.GetCurrent(0.2f), 18);
  EXPECT_EQ(minMax.GetCurrentReverse(0.2f), 10) << "its curve has no keys";
  // A range without width has the percent 0 instead of a division by zero.
  EXPECT_EQ(range::FloatMinMax(5, 5, 5).Percent, 0);
}

TEST(FilteringValue, GoesToItsTarget) {
  engine::Engine engine;
  filtering::FilteringValueUpdater updater;
  EXPECT_EQ(updater.Evaluate(), 1);
  // Filtering begins halfway, at 15. Half a second of the two adds a quarter, giving 0.75 and
  // 17.5; the next full second overshoots the end and is held at 20.
  updater.StartFiltering({10, 20, 2, AnimationCurve::Linear(0, 0, 1, 1)}, 0.5f);
  EXPECT_FLOAT_EQ(updater.Evaluate(), 15);
  engine.Step(0.5f);
  EXPECT_FLOAT_EQ(updater.Evaluate(), 17.5f);
  EXPECT_FLOAT_EQ(updater.GetCurrentPercent(), 0.75f);
  engine.Step(1);
  EXPECT_EQ(updater.Evaluate(), 20);
  updater.StopFiltering();
  // Without a running filter the value is the neutral 1, both before a start and after a stop.
  EXPECT_EQ(updater.Evaluate(), 1);
  EXPECT_FALSE(updater.IsFiltering());
}

TEST(ZKLoop, GoesTheShortWayRound) {
  ZKLoop loop;
  EXPECT_FLOAT_EQ(loop.GetDistance(0.9f, 0.1f), 0.2f);
  EXPECT_EQ(loop.GetNormalizedPosition(-0.25f), 0.75f);
  // From 0.9 the way to 0.1 across the seam is 0.2 long and the way to 0.5 is 0.4, so 0.1 is
  // chosen.
  EXPECT_EQ(loop.GetShortestPosition(0.9f, 0.5f, 0.1f), 0.1f);
  EXPECT_EQ(loop.GetDeltaDirection(0.9f, 0.1f), 1);
  EXPECT_EQ(loop.GetDeltaDirection(0.5f, 0.1f), -1);

  // Both orders of the list give the same neighbours, because these are found by place on the loop
  // and not by index. Before 0.1 comes 0.9, across the seam.
  for (std::vector<float> positions : {std::vector{0.9f, 0.5f, 0.3f}, {0.3f, 0.5f, 0.9f}}) {
    EXPECT_EQ(positions[size_t(loop.GetPreviousPositionIndex(0.5f, positions))], 0.3f);
    EXPECT_EQ(positions[size_t(loop.GetNextPositionIndex(0.5f, positions))], 0.9f);
    EXPECT_EQ(positions[size_t(loop.GetPreviousPositionIndex(0.1f, positions))], 0.9f);
  }
  EXPECT_EQ(loop.GetNextPositionIndex(0, {}), -1);

  ZKLoop large(10);
  EXPECT_EQ(large.GetDistance(9, 1), 2);
  EXPECT_EQ(large.GetDeltaDirection(0, 2), -1) << "judged as on a loop of length 1";
  // The direction from 0 to 2 is -1 here, so one unit of movement leads to -1, which wraps to 9.
  EXPECT_EQ(large.GetTranslatedPosition(0, 2, 1), 9);
}

}  // namespace
