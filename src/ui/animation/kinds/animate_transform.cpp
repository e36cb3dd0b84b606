/*
 * Scales, shakes, turns or moves an object by blending from a start to an end as progress runs.
 * The shake, the rotation and the moves first capture where the object is, and Apply then writes a
 * value worked out from that start, so that steps do not add up.
 */
#include "ui/animation/kinds/animate_transform.hpp"

#include "engine/base/random.hpp"

namespace zolvek::extension::runtime::ui::animate {

using engine::Vector3;

void scale::AnimateScale::Apply(float t) {
  _toAnimate->SetLocalScale(Lerp(_minScale, _maxScale, t));
}

namespace shake {

void AnimateShake::Capture() {
  _initialLocalPosition = _toAnimate->LocalPosition();
}

void AnimateShake::Apply(float t) {
  // Progress sets the strength, not a place: with a maximum of (2, 2, 0) and t at 0.5, the object
  // strays at most 1 on X and Y and stays put on Z.
  Vector3 chance = engine::random::InsideUnitSphere(), reach = _maxOffset * t;
  _toAnimate->SetLocalPosition(_initialLocalPosition +
                               Vector3{chance.x * reach.x, chance.y * reach.y, chance.z * reach.z});
}

void AnimateShake::Restore() {
  // At 0 the reach is zero, which puts the object exactly back whatever the random draw.
  Apply(0);
  _isBuilded = false;
}

}  // namespace shake

namespace translate {

void AnimateRotate::Capture() {
  _initialLocalRotation = _toAnimate->Angles();
  _finalLocalRotate = _initialLocalRotation + _finalRotate;
}

void AnimateRotate::Apply(float t) {
  // Blends the angles as numbers, so a turn of 270 degrees goes the long way, through 135.
  _toAnimate->SetAngles(Lerp(_initialLocalRotation, _finalLocalRotate, t));
}

void AnimateRotate::Restore() {
  Apply(0);
  _isBuilded = false;
}

void AnimateTranslate::Capture() {
  _initialLocalPosition = _toAnimate->LocalPosition();
}

void AnimateTranslate::Apply(float t) {
  // The end is asked for on each step, which lets a subclass follow a goal that moves.
  _toAnimate->SetLocalPosition(Lerp(_initialLocalPosition, GetFinalPosition(), t));
}

Vector3 AnimateMoveTowardGoal::GetFinalPosition() const {
  return _goal == Goal::TARGET_TRANSFORM ? _finalGoal->Position() + _offsetFinalGoal : _finalTranslate;
}

bool AnimateMoveTowardGoal::HasTarget() const {
  // The goal object is required only in the mode where GetFinalPosition reads it.
  return _toAnimate && (_goal != Goal::TARGET_TRANSFORM || _finalGoal);
}

}  // namespace translate

}  // namespace zolvek::extension::runtime::ui::animate
