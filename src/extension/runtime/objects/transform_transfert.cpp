/*
 * Copies the chosen axes of a source's placement to a target in every frame, and can switch the
 * target on and off with the component.
 */
#include "extension/runtime/objects/transform_transfert.hpp"

void TransformTransfert::OnEnable() {
  if (_eventEnable && _target) _target->SetActive(true);
}

void TransformTransfert::OnDisable() {
  if (_eventDisable && _target) _target->SetActive(false);
}

// A true flag takes the axis from the first vector: (1, 2, 3) and (7, 8, 9) with only y set give
// (7, 2, 9).
static engine::Vector3 Mix(engine::Vector3 from, engine::Vector3 to, bool x, bool y, bool z) {
  return {x ? from.x : to.x, y ? from.y : to.y, z ? from.z : to.z};
}

void TransformTransfert::Copy() {
  if (!_source || !_target) return;
  auto position = Mix(_source->Position(), _target->Position(), _positionX, _positionY, _positionZ);
  auto angles = Mix(_source->Angles(), _target->Angles(), _rotationX, _rotationY, _rotationZ);
  auto scale = Mix(_source->LocalScale(), _target->LocalScale(), _scaleX, _scaleY, _scaleZ);
  _target->SetPosition(position);
  _target->SetAngles(angles);
  _target->SetLocalScale(scale);
}
