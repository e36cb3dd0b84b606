#pragma once
#include <optional>
#include <vector>

#include "engine/base/curve.hpp"

namespace zolvek::extension::runtime::ExtAnimationCurve {

enum class EaseType { LINEAR = 0, EASE_IN_OUT = 1 };
engine::AnimationCurve GetDefaultCurve(EaseType easeType);  // from (0, 0) to (1, 1)

inline engine::AnimationCurve GetCopyOf(const engine::AnimationCurve& curve) {
  return curve;
}
// Flat at each point; nothing when the lists don't fit together.
std::optional<engine::AnimationCurve> GetCurveFromDatas(const std::vector<float>& time,
                                                        const std::vector<float>& datas);

struct Extreme {
  float value = 0;
  int index = -1;  // of the first key that has it
};
Extreme GetMaxValue(const engine::AnimationCurve& animationCurve);
Extreme GetMinValue(const engine::AnimationCurve& animationCurve);
float GetMinTime(const engine::AnimationCurve& animationCurve);  // both 0 without keys
float GetMaxTime(const engine::AnimationCurve& animationCurve);

// Stretches it so that it ends at the new time; it becomes flat at each key.
engine::AnimationCurve& Scale(engine::AnimationCurve& animationCurve, float newScale);

// ---- from a value back to its time, on curves that only rise or only fall
engine::AnimationCurve ReverseCurve(const engine::AnimationCurve& c);
float EvaluateInverseMonotonic(const engine::AnimationCurve& curve, float time);
float EvaluateInverse(const engine::AnimationCurve& c, float value, float precision);

}  // namespace zolvek::extension::runtime::ExtAnimationCurve
