#pragma once
#include <vector>

#include "engine/base/curve.hpp"

namespace zolvek::extension::runtime::range {

struct IntRange {
  int Min = 0, Max = 0;  // both belong to it
  int Length() const { return Max - Min + 1; }
};

struct FloatRange {
  float Min = 0, Max = 0;
  void Set(float min, float max) { *this = {min, max}; }
  static std::vector<FloatRange> Sort(std::vector<FloatRange> floatRanges);  // by their upper ends
};

struct FloatAndCurve {
  float Value = 0;
  engine::AnimationCurve Curve;
  float Evaluate(float progress) const { return Curve.Evaluate(progress); }
};

// From a progress of 0 to 1 to a value between the ends.
struct FloatProgressRange {
  float Minimum = 0, Maximum = 0;
  engine::AnimationCurve Curve = engine::AnimationCurve::Linear(0, 0, 1, 1);

  float Evaluate(float progress) const { return Evaluate(progress, Minimum, Maximum, Curve); }
  static float Evaluate(float progress, float min, float max, const engine::AnimationCurve& curve) {
    return min + (max - min) * curve.Evaluate(progress);
  }
};

struct FloatMinMax {
  float Minimum = 0, Maximum = 0, Current = 0, Percent = 0;
  engine::AnimationCurve Ease, EaseReverse;

  FloatMinMax() = default;
  FloatMinMax(float min, float max, float current);
  float GetPercentWithoutEvaluate(float current) const;  // 0 when both ends are the same
  float GetPercentEvaluate(float current) const { return Ease.Evaluate(GetPercentWithoutEvaluate(current)); }
  // With a rising ease they go from the maximum down to the minimum; without one they give the minimum.
  float GetCurrent(float percent) const;
  float GetCurrentReverse(float percent) const;
};

}  // namespace zolvek::extension::runtime::range
