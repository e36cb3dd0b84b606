/*
 * Scales and fades its own object, from wherever it stands when a way begins. NoteStart records
 * that point and both ways blend from it, so a popup that is turned round halfway does not jump.
 */
#include "ui/animation/animate_popup_in_out.hpp"

#include <cmath>

#include "engine/object/scene_object.hpp"
#include "engine/ui/canvas_group.hpp"
#include "ui/animation/ease.hpp"

namespace zolvek::extension::runtime::ui::animate {

AnimatePopupInOut::AnimatePopupInOut() {
  _timeAnimationIn = 0.22f;
  _timeAnimationOut = 0.14f;
  _easeIn = ease::Overshoot();
}

void AnimatePopupInOut::AnimateIn(bool autoOut) {
  // Asked before the base call, which sets the flag itself.
  bool comesBack = IsAnimating();
  AnimateBaseInOut::AnimateIn(autoOut);
  if (!comesBack) SetToFirstFrame();
  NoteStart();
}

void AnimatePopupInOut::NoteStart() {
  _startScale = Owner()->LocalScale().x;
  _startAlpha = Get<engine::CanvasGroup>()->Alpha();
}

void AnimatePopupInOut::DoActionIn() {
  // With _fade at 0.25, progress 0.1 gives 0.4 of the fade, and 0.25 or more gives all of it.
  float faded = std::min(GetProgress() / _fade, 1.f);
  Show(std::lerp(_startScale, 1.f, GetEasedProgressIn()), std::lerp(_startAlpha, 1.f, faded));
}

void AnimatePopupInOut::DoActionOut() {
  float progress = GetEasedProgressOut();
  Show(std::lerp(_startScale, _scaleAfter, progress), std::lerp(_startAlpha, 0.f, progress));
}

void AnimatePopupInOut::Show(float scale, float alpha) {
  Owner()->SetLocalScale({scale, scale, 1});
  Get<engine::CanvasGroup>()->SetAlpha(alpha);
}

AnimatePopupInOut* AnimateSheet(engine::SceneObject* sheet) {
  return sheet->Add<AnimatePopupInOut>();
}

AnimatePopupInOut* AnimateDim(engine::SceneObject* dim) {
  auto* animation = dim->Add<AnimatePopupInOut>();
  // At scale 1 on both sides only the alpha changes, over the whole way in as _fade is 1.
  animation->_scaleBefore = animation->_scaleAfter = 1;
  animation->_timeAnimationIn = 0.16f;
  animation->_fade = 1;
  return animation;
}

}  // namespace zolvek::extension::runtime::ui::animate
