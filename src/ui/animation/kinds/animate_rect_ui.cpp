/*
 * Changes the room an element takes: its edges grow outward, a layout group's padding shifts, or
 * the element travels from one container to another. The growing kinds capture the present
 * offsets, work out the grown ones once and blend between the two. The travelling kind stores no
 * start; it measures both containers on each step, so it keeps up if they move or change size.
 */
#include "ui/animation/kinds/animate_rect_ui.hpp"

#include <cmath>

#include "extension/runtime/ext_rect.hpp"

namespace zolvek::extension::runtime::ui::animate {

using engine::Rect;
using engine::Vector2;

Rect Growth::Grown(Rect offsets, Vector2 unit) const {
  // Left and bottom are negated because outward means toward smaller coordinates there: a growth
  // of 10 on each side adds (-10, 10, 10, -10). With a unit of (200, 50), a left growth of 0.1
  // moves that edge by -20.
  return ExtRect::Add(offsets, {-unit.x * _leftOrPosX, unit.y * _topOrPosY, unit.x * _rightOrWidth,
                                -unit.y * _bottomOrHeight});
}

namespace translate {

void AnimateRectUI::Capture() {
  _initialLocalPosition = ExtRect::GetStretchRect(_toAnimate.get());
  _finalLocalTranslate = Grown(_initialLocalPosition, Unit());
}

void AnimateRectUI::Apply(float t) {
  ExtRect::SetStretchRect(_toAnimate.get(),
                          ExtRect::LerpUnclamped(_initialLocalPosition, _finalLocalTranslate, t));
}

void AnimateRectUI::Restore() {
  Apply(0);
  _isBuilded = false;
}

Vector2 AnimateRectUIPercent::Unit() const {
  return _toAnimate->Size();
}

}  // namespace translate

void layout::AnimateLayoutGroupPadding::Apply(float t) {
  using engine::Padding;
  auto at = [&](float Padding::*side) {
    // Cuts toward zero to keep paddings whole: halfway from 0 to 5 gives 2, not 2.5.
    return std::trunc(std::lerp(_initialPadding.*side, _finalPadding.*side, t));
  };
  _toAnimate->SetPadding({at(&Padding::left), at(&Padding::top), at(&Padding::right), at(&Padding::bottom)});
}

// ---- to another parent

void AnimateParentChangeRectTransform::Setup(float time, engine::SceneObject* actualParent,
                                             engine::SceneObject* parentGoal) {
  _timeAnimation = time;
  _actualParent = actualParent;
  _parentGoal = parentGoal;
}

void AnimateParentChangeRectTransform::Animate(engine::Callback<> animationEnd,
                                               engine::Callback<> animationCanceled) {
  // With no container to leave there is no way to travel, so the run ends at once. The end
  // callback runs before the element is put into its goal, so it still sees the old placement.
  if (!_actualParent) {
    engine::LogError("actual parent is null!");
    AnimateBase::ResetAnimation(false);
    animationEnd();
    if (HasTarget()) Restore();
    return;
  }
  // Each run starts from the container being left, since Apply sizes the element relative to it.
  ExtRect::MoveToParentAndFullStretch(_toMove, _actualParent.get());
  AnimateKind::Animate(std::move(animationEnd), std::move(animationCanceled));
}

void AnimateParentChangeRectTransform::ResetAnimation(bool) {
  AnimateBase::ResetAnimation(false);
  if (_toMove && _actualParent) ExtRect::MoveToParentAndFullStretch(_toMove, _actualParent.get());
}

void AnimateParentChangeRectTransform::Apply(float t) {
  if (!_actualParent) return engine::LogInfo("actual parent is null!");
  _toMove->SetPosition(Lerp(ExtRect::GetMiddlePosition(_actualParent.get()),
                            ExtRect::GetMiddlePosition(_parentGoal.get()), t));
  // The size counts on top of the old container's: going from a width of 100 to one of 300, the
  // extra ends at 200.
  _toMove->SetSizeDelta(Lerp(Vector2{1, 1}, _parentGoal->Size() - _actualParent->Size(), t));
}

void AnimateParentChangeRectTransform::Restore() {
  // Only here does the element change parent; until then it is still a child of the container it
  // left.
  ExtRect::MoveToParentAndFullStretch(_toMove, _parentGoal.get());
}

}  // namespace zolvek::extension::runtime::ui::animate
