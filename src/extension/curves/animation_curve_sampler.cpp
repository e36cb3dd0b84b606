/*
 * Turns a curve into a distribution: the constructor tabulates the area under it, and an even draw
 * then picks the time up to which that share of the area lies.
 */
#include "extension/curves/animation_curve_sampler.hpp"

#include "engine/base/random.hpp"
#include "extension/curves/ext_animation_curve.hpp"

namespace zolvek::extension::runtime::animationCurve {

AnimationCurveSampler::AnimationCurveSampler(const engine::AnimationCurve& curve, int integrationSteps)
    : _minT(ExtAnimationCurve::GetMinTime(curve)),
      _maxT(ExtAnimationCurve::GetMaxTime(curve)),
      _integratedDensity([&](float time) { return curve.Evaluate(time); }, _minT, _maxT, integrationSteps) {}

// Halving needs an area that doesn't shrink on the way, so a curve without negative values. On a
// line from (0, 0) to (1, 1) an s of 0.25 gives about 0.5.
float AnimationCurveSampler::Invert(float s) const {
  if (!(_integratedDensity.Total() > 0)) return _minT;
  float target = _integratedDensity.Total() * s, low = _minT, high = _maxT, time = (low + high) / 2;
  for (int i = 0; i < 64 && high - low > 0.00001f; ++i) {
    float reached = _integratedDensity.Evaluate(time);
    if (reached == target) break;
    (reached > target ? high : low) = time;
    time = (low + high) / 2;
  }
  return time;
}

float AnimationCurveSampler::Sample() const {
  return Invert(engine::random::Value());
}

}  // namespace zolvek::extension::runtime::animationCurve
