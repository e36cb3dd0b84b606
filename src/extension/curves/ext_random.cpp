/*
 * Draws numbers, choices, colours and points, with the engine's generator as the source. Draws
 * that follow a curve go through an AnimationCurveSampler, whose time serves as the share of the
 * way from minimum to maximum.
 */
#include "extension/curves/ext_random.hpp"

#include "engine/base/log.hpp"
#include "engine/base/random.hpp"
#include "extension/curves/animation_curve_sampler.hpp"
#include "extension/runtime/lists/ext_list.hpp"

namespace zolvek::extension::runtime {

namespace random = engine::random;

float range::FloatRandomRange::GetRandomValue() const {
  // The result is already known in these cases, so no sampler is built and no random number is
  // used up.
  if (Curve.Keys().empty() || Minimum == Maximum) return Minimum;
  return ExtRandom::GetRandomNumber(Minimum, Maximum, Curve);
}

namespace ExtRandom {

float GetRandomNumber(float minimum, float maximum) {
  return random::Range(minimum, maximum);
}

int GetRandomNumber(int minimum, int maximum) {
  // For whole numbers the engine's Range leaves out its upper end, so 1 to 6 has to ask for 1 to
  // 7.
  return random::Range(minimum, maximum + 1);
}

// The times of the curve should run from 0 to 1, or the result leaves the range: between 10 and 20
// a drawn time of 0.7 gives 17. Each call tabulates the curve again in 100 steps.
float GetRandomNumber(float minimum, float maximum, const engine::AnimationCurve& animationCurveNormalized) {
  animationCurve::AnimationCurveSampler sampler(animationCurveNormalized, 100);
  return minimum + (maximum - minimum) * sampler.Sample();
}

float GetRandomNumber(const range::FloatRandomRange& floatRange) {
  return GetRandomNumber(floatRange.Minimum, floatRange.Maximum, floatRange.Curve);
}

bool GetRandomBool() {
  return random::Value() > 0.5f;
}

bool GetRandomNumberProbability(float chance, float max) {
  // The test for 0 comes first to keep the division from running. A chance of 25 in 100 holds for
  // draws up to 0.25.
  return max != 0 && random::Value() <= chance / max;
}

Section GetRandomSection(const std::vector<float>& sections) {
  float sum = ExtList::Sum(sections);
  if (!(sum > 0)) return {};
  Section drawn{-1, random::Range(0.f, sum)};
  float end = 0;
  // Weights of 1, 3 and 6 end at 1, 4 and 10, so a draw of 3.5 gives index 1. Setting the index
  // also ends the loop.
  for (size_t i = 0; i < sections.size() && drawn.index < 0; ++i) {
    end += sections[i];
    if (end >= drawn.randomNumber) drawn.index = int(i);
  }
  return drawn;
}

engine::Color GetRandomColor() {
  return {random::Value(), random::Value(), random::Value()};
}

engine::Vector3 GetRandomInsideUnitSphere(float radius) {
  return random::InsideUnitSphere() * radius;
}

engine::Vector3 GetRandomInsideUnitSphere(engine::Vector3 radius) {
  engine::Vector3 point = random::InsideUnitSphere();
  return {point.x * radius.x, point.y * radius.y, point.z * radius.z};
}

engine::Vector3 GetRandomTorus(float radius, float toreCenter) {
  if (radius < toreCenter) engine::LogError("radiusCenter can't be superior then radius");
  // Drawn once and shared by the three coordinates, so they can't differ in sign. Ends in the
  // wrong order are logged above, but the draw still goes on.
  float sign = random::Range(0, 3) == 0 ? -1 : 1;
  auto coordinate = [&] { return random::Range(toreCenter, radius) * sign; };
  return {coordinate(), coordinate(), coordinate()};
}

}  // namespace ExtRandom

}  // namespace zolvek::extension::runtime
