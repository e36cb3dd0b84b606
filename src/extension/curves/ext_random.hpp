#pragma once
#include <vector>

#include "engine/base/color.hpp"
#include "engine/base/curve.hpp"
#include "engine/base/math.hpp"

namespace zolvek::extension::runtime {

namespace range {

// Between two ends, with a curve that says what comes how often. The default one leans towards the maximum.
struct FloatRandomRange {
  float Minimum = 0, Maximum = 0;
  engine::AnimationCurve Curve = engine::AnimationCurve::Linear(0, 0, 1, 1);
  float GetRandomValue() const;
};

}  // namespace range

// Draws for what is only shown.
namespace ExtRandom {

float GetRandomNumber(float minimum, float maximum);
int GetRandomNumber(int minimum, int maximum);  // both ends may come
float GetRandomNumber(float minimum, float maximum, const engine::AnimationCurve& animationCurveNormalized);
float GetRandomNumber(const range::FloatRandomRange& floatRange);
bool GetRandomBool();
bool GetRandomNumberProbability(float chance, float max);  // chance in max

struct Section {
  int index = -1;  // none when all weights together are 0
  float randomNumber = -1;
};
Section GetRandomSection(const std::vector<float>& sections);  // by their weights

engine::Color GetRandomColor();
engine::Vector3 GetRandomInsideUnitSphere(float radius);
engine::Vector3 GetRandomInsideUnitSphere(engine::Vector3 radius);
// Between two cubes around the origin: all coordinates positive, or, one time in three, all negative.
engine::Vector3 GetRandomTorus(float radius, float toreCenter);

}  // namespace ExtRandom

}  // namespace zolvek::extension::runtime
