/*
 * Compares random draws with the frequencies they should have, and checks exactly those results
 * that chance cannot change, such as zero weights, equal bounds or curves without keys. The
 * fixture seeds the engine's generator before each test, and its helper turns a yes-or-no draw
 * into a share of many repetitions. The curve tests also check the numeric integration and its
 * inversion directly.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/base/random.hpp"
#include "extension/curves/animation_curve_sampler.hpp"
#include "extension/curves/ext_random.hpp"
#include "extension/curves/zk_random.hpp"
#include "support/log_recorder.hpp"

using namespace zolvek::extension::runtime;
using namespace ExtRandom;

namespace {

// With this many draws the standard deviation of a share is at most about 0.008, so a tolerance of
// 0.05 leaves room for six of them.
constexpr int kDraws = 4000;

class Random : public testing::Test {
 protected:
  Random() { engine::random::Seed(7); }
  // How often a draw says yes, as a part of all draws.
  template <class Draw>
  static double Share(Draw draw) {
    int yes = 0;
    // The result is added as a number, so a draw must give 0 or 1. An index into two sections
    // works as well and then counts the second section.
    for (int i = 0; i < kDraws; ++i) yes += draw();
    return double(yes) / kDraws;
  }
};

TEST_F(Random, DrawsReachBothEnds) {
  std::set<int> faces;
  // The chance that one of six faces is missing after 200 draws is below 1e-14.
  for (int i = 0; i < 200; ++i) faces.insert(GetRandomNumber(1, 6));
  EXPECT_EQ(faces, (std::set{1, 2, 3, 4, 5, 6}));
  EXPECT_EQ(GetRandomNumber(3, 3), 3);
  EXPECT_NEAR(Share(GetRandomBool), 0.5, 0.05);
  EXPECT_NEAR(Share([] { return GetRandomNumberProbability(1, 4); }), 0.25, 0.05);
  EXPECT_EQ(Share([] { return GetRandomNumberProbability(5, 5); }), 1);
  EXPECT_EQ(Share([] { return GetRandomNumberProbability(5, 0); }), 0);
}

TEST_F(Random, WeightsDecideTheChoice) {
  EXPECT_NEAR(Share([] { return GetRandomSection({1, 3}).index; }), 0.75, 0.05);
  // Without any weight there is nothing to choose, which is told by -1 here, while RangeWeight
  // below falls back to index 0.
  EXPECT_EQ(GetRandomSection({0, 0}).index, -1);
  EXPECT_EQ(GetRandomSection({}).randomNumber, -1);

  EXPECT_NEAR(Share([] { return ZKRandom::RangeWeight({1, 3}); }), 0.75, 0.05);
  EXPECT_EQ(ZKRandom::RangeWeight({0, 0}), 0);
  EXPECT_EQ(ZKRandom::RangeWeight(std::vector<std::string>{"a", "b"}, {0, 1}), "b");
  for (std::vector<float> weights : {std::vector<float>{}, {1, 2, 3}})
    EXPECT_THROW(ZKRandom::RangeWeight(std::vector{1, 2}, weights), std::invalid_argument);
}

TEST_F(Random, ACurveSaysWhatComesOften) {
  range::FloatRandomRange range{10, 20};
  // A share of 0.75 fits a density that rises evenly from zero: the lower half of such a triangle
  // holds a quarter of its area.
  EXPECT_NEAR(Share([&] { return range.GetRandomValue() > 15; }), 0.75, 0.05);
  EXPECT_EQ((range::FloatRandomRange{10, 20, {}}).GetRandomValue(), 10);
  EXPECT_EQ(GetRandomNumber(10, 20, engine::AnimationCurve()), 10);

  functions::IntegrateFunc area([](float) { return 1.f; }, 0, 1, 100);
  EXPECT_NEAR(area.Total(), 1, 1e-5);
  EXPECT_EQ(area.Evaluate(1), area.Total());
  // The area under this curve is zero, so sampling must cope with a total that cannot be divided
  // by.
  animationCurve::AnimationCurveSampler flat(engine::AnimationCurve::Linear(0, 0, 1, 0), 100);
  EXPECT_EQ(flat.Sample(), 0);
  animationCurve::AnimationCurveSampler late(engine::AnimationCurve::Linear(1e9f, 1, 2e9f, 1), 100);
  // Half the area lies at 1.5e9, and the tolerance is two of the 100 steps of 1e7 each.
  EXPECT_NEAR(late.Invert(0.5f), 1.5e9f, 2e7f);
}

TEST_F(Random, ATorusHasAHole) {
  for (int i = 0; i < 50; ++i) {
    engine::Vector3 point = GetRandomTorus(3, 2);
    // The two products are positive only if all three coordinates have the same sign.
    EXPECT_TRUE(std::abs(point.x) >= 2 && std::abs(point.x) <= 3 && point.x * point.y > 0 &&
                point.y * point.z > 0);
  }
  LogRecorder log;
  GetRandomTorus(2, 3);
  EXPECT_TRUE(log.Has("radiusCenter can't be superior then radius"));
}

}  // namespace
