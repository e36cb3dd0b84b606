/*
 * Builds curves from keys or from the default set. A key reads as time, value and two slopes:
 * Overshoot climbs to 1.12 at 0.6 of the time, then settles on 1; ThereAndBack ends on 0, where it
 * began.
 */
#include "ui/animation/ease.hpp"

#include "extension/curves/ext_animation_curve.hpp"

namespace ease {

using engine::AnimationCurve;
namespace curves = zolvek::extension::runtime::ExtAnimationCurve;

AnimationCurve Linear() {
  return curves::GetDefaultCurve(curves::EaseType::LINEAR);
}

AnimationCurve InOut() {
  return curves::GetDefaultCurve(curves::EaseType::EASE_IN_OUT);
}

AnimationCurve In() {
  return AnimationCurve({{0, 0, 0, 0}, {1, 1, 3, 3}});
}

AnimationCurve Out() {
  return AnimationCurve({{0, 0, 3, 3}, {1, 1, 0, 0}});
}

AnimationCurve Overshoot() {
  return AnimationCurve({{0, 0, 3, 3}, {0.6f, 1.12f, 0, 0}, {1, 1, 0, 0}});
}

AnimationCurve ThereAndBack() {
  return AnimationCurve({{0, 0, 6, 6}, {0.3f, 1, 0, 0}, {1, 0, 0, 0}});
}

}  // namespace ease
