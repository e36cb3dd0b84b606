/*
 * Fades its target between two alphas; SetToLastFrame resets first, so that a restored start
 * cannot cover the last frame.
 */
#include "ui/animation/kinds/animate_alpha.hpp"

#include <cmath>

namespace zolvek::extension::runtime::ui::animate::alpha {

void AnimateAlpha::Apply(float t) {
  _toAnimate->SetAlpha(std::lerp(_initialAlpha, _finalAlpha, t));
}

void AnimateAlpha::SetToLastFrame() {
  ResetAnimation(false);
  Show(1);
}

}  // namespace zolvek::extension::runtime::ui::animate::alpha
