/*
 * Moves an element of a screen, either by a distance from its place or to where another element
 * is. Capture stores the start and the end, Apply blends between them, and Restore goes back to
 * the start. The first kind works in anchored positions, the second in world positions, so that
 * different parents do not matter.
 */
#include "ui/animation/kinds/animate_translate_ui.hpp"

#include "engine/base/number_text.hpp"

namespace zolvek::extension::runtime::ui::animate::translate {

void AnimateTranslateUI::Animate(engine::Callback<> animationEnd, engine::Callback<> animationCanceled) {
  // Works out the new end from the start already captured: from 10, a distance changed from 5 to
  // 20 now ends at 30, wherever the element is.
  if (IsAnimating()) CalculateFinalPosition();
  AnimateKind::Animate(std::move(animationEnd), std::move(animationCanceled));
}

void AnimateTranslateUI::Capture() {
  _initialLocalPosition = _toAnimate->AnchoredPosition();
  CalculateFinalPosition();
}

void AnimateTranslateUI::Apply(float t) {
  _toAnimate->SetAnchoredPosition(Lerp(_initialLocalPosition, _finalLocalTranslate, t));
}

void AnimateTranslateUI::Restore() {
  Apply(0);
  _isBuilded = false;
}

// ---- to a target

void AnimateTranslateUIToTarget::SetOrigin(const engine::SceneObject* origin) {
  _toAnimate->SetAnchors(origin->AnchorMin(), origin->AnchorMax());
  _toAnimate->SetSizeDelta(origin->SizeDelta());
  // The position comes last, so that the new anchors and size cannot shift the element off the
  // origin afterwards.
  _toAnimate->SetPosition(origin->Position());
}

void AnimateTranslateUIToTarget::Animate(engine::Callback<> animationEnd,
                                         engine::Callback<> animationCanceled) {
  if (IsAnimating() && IsEnabled()) {
    CalculateFinalPosition();
    // Marks the captured start as still valid, so that the new run keeps it instead of taking the
    // place reached so far.
    _isBuilded = true;
  }
  AnimateKind::Animate(std::move(animationEnd), std::move(animationCanceled));
}

void AnimateTranslateUIToTarget::CalculateFinalPosition() {
  // A snapshot: a target that moves later is not followed until Animate or Capture reads it again.
  _finalLocalTranslate = _target->Position();
  engine::LogInfo("Set final position: (" + engine::NumberText(_finalLocalTranslate.x) + ", " +
                  engine::NumberText(_finalLocalTranslate.y) + ")");
}

void AnimateTranslateUIToTarget::Capture() {
  _initialLocalPosition = _toAnimate->Position();
  CalculateFinalPosition();
}

void AnimateTranslateUIToTarget::Apply(float t) {
  _toAnimate->SetPosition(Lerp(_initialLocalPosition, _finalLocalTranslate, t));
}

void AnimateTranslateUIToTarget::Restore() {
  Apply(0);
  _isBuilded = false;
}

}  // namespace zolvek::extension::runtime::ui::animate::translate
