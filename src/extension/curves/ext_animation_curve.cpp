/*
 * Builds curves from presets or lists of numbers, reads their extremes and time span, and finds
 * the time that belongs to a value. The inverse comes in two ways: ReverseCurve swaps the axes so
 * that the new curve can be evaluated, while EvaluateInverse searches the given curve by halving.
 * The span is read from the first and last key, so Scale and the search rely on keys in order of
 * time.
 */
#include "extension/curves/ext_animation_curve.hpp"

#include <cmath>

#include "engine/base/log.hpp"

namespace zolvek::extension::runtime::ExtAnimationCurve {

using engine::AnimationCurve;
using engine::Keyframe;

AnimationCurve GetDefaultCurve(EaseType easeType) {
  switch (easeType) {
    case EaseType::LINEAR:
      return AnimationCurve::Linear(0, 0, 1, 1);
    case EaseType::EASE_IN_OUT:
      return AnimationCurve::EaseInOut(0, 0, 1, 1);
  }
  // A number outside the enum ends up here and gives a curve without keys.
  return {};
}

std::optional<AnimationCurve> GetCurveFromDatas(const std::vector<float>& time,
                                                const std::vector<float>& datas) {
  if (time.empty() || time.size() != datas.size()) {
    engine::LogError("array not suitable");
    return {};
  }
  AnimationCurve curve;
  for (size_t i = 0; i < time.size(); ++i) curve.AddKey({time[i], datas[i]});
  return curve;
}

// One search serves both extremes: with "greater" as the order, the smallest element is the
// highest key. It compares keys and doesn't look at the curve between them.
template <class Better>
static Extreme Find(const AnimationCurve& curve, Better better) {
  auto& keys = curve.Keys();
  if (keys.empty()) {
    engine::LogWarning("no keys");
    return {};
  }
  auto best = std::min_element(keys.begin(), keys.end(), [&](const Keyframe& a, const Keyframe& b) {
    return better(a.value, b.value);
  });
  return {best->value, int(best - keys.begin())};
}

Extreme GetMaxValue(const AnimationCurve& animationCurve) {
  return Find(animationCurve, std::greater<>());
}
Extreme GetMinValue(const AnimationCurve& animationCurve) {
  return Find(animationCurve, std::less<>());
}

float GetMinTime(const AnimationCurve& animationCurve) {
  return animationCurve.Keys().empty() ? 0 : animationCurve.Keys().front().time;
}
float GetMaxTime(const AnimationCurve& animationCurve) {
  return animationCurve.Keys().empty() ? 0 : animationCurve.Keys().back().time;
}

// Multiplies each time by newScale / end: keys at 1 and 4 with a new scale of 2 move to 0.5 and 2.
// A curve that ends at 0 stays as it is, since there is nothing to divide by.
AnimationCurve& Scale(AnimationCurve& animationCurve, float newScale) {
  float end = GetMaxTime(animationCurve);
  if (end == 0) return animationCurve;
  std::vector<Keyframe> keys;
  for (const Keyframe& key : animationCurve.Keys()) keys.push_back({key.time * newScale / end, key.value});
  return animationCurve = AnimationCurve(std::move(keys));
}

// Mirrors the curve on its diagonal: time and value change places, and a slope of 2 becomes 0.5.
AnimationCurve ReverseCurve(const AnimationCurve& c) {
  AnimationCurve reverse;
  for (const Keyframe& key : c.Keys()) {
    float in = 1 / key.inTangent, out = 1 / key.outTangent;
    if (key.inTangent < 0) std::swap(in, out);  // on a falling curve the keys change their order
    reverse.AddKey({key.value, key.time, in, out});
  }
  return reverse;
}

// The argument is a value of the curve and the result a time. The reversed curve is built anew for
// each call.
float EvaluateInverseMonotonic(const AnimationCurve& curve, float time) {
  return ReverseCurve(curve).Evaluate(time);
}

// The end keys decide which way the curve runs, and so which half is dropped. A value beyond the
// ends closes in on the nearer end. The limit of 1000 rounds ends the search when floats can't get
// as close as the precision asks.
float EvaluateInverse(const AnimationCurve& c, float value, float precision) {
  if (c.Keys().empty()) return 0;
  float low = GetMinTime(c), high = GetMaxTime(c), time = (low + high) / 2;
  bool rises = c.Keys().back().value >= c.Keys().front().value;
  for (int i = 0; i < 1000 && std::abs(low - high) > precision; ++i) {
    float reached = c.Evaluate(time);
    bool isBeyond = rises ? reached > value : reached < value;
    (isBeyond ? high : low) = time;
    time = (low + high) / 2;
  }
  return time;
}

}  // namespace zolvek::extension::runtime::ExtAnimationCurve
