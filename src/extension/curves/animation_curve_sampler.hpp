#pragma once
#include "engine/base/curve.hpp"
#include "extension/curves/integrate_func.hpp"

namespace zolvek::extension::runtime::animationCurve {

// Draws times of a curve: the higher it is there, the more often.
class AnimationCurveSampler {
 public:
  AnimationCurveSampler(const engine::AnimationCurve& curve, int integrationSteps);
  float MinT() const { return _minT; }
  float MaxT() const { return _maxT; }
  // Up to where a part (0 to 1) of the whole area lies; the first time when there is no area.
  float Invert(float s) const;
  float TransformUnit(float unitValue) const { return Invert(unitValue); }
  float Sample() const;

 private:
  float _minT, _maxT;
  functions::IntegrateFunc _integratedDensity;
};

}  // namespace zolvek::extension::runtime::animationCurve
