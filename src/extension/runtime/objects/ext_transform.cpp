/*
 * Changes the placement of scene objects and of their children, and reads directions and a
 * rectangle from it. The setters for single coordinates share Set, which reads the old position,
 * replaces the given parts and writes it back in the same space. Several functions return the
 * object they were given, so calls can be chained.
 */
#include "extension/runtime/objects/ext_transform.hpp"

#include <optional>

namespace zolvek::extension::runtime::ExtTransform {

using engine::SceneObject;
using engine::Vector3;

// ---- children

SceneObject* ClearChilds(SceneObject* transform) {
  // Destroyed objects last until the end of the frame, so the children may still be listed after
  // the return.
  for (SceneObject* child : transform->Children()) engine::Destroy(child);
  return transform;
}

std::vector<SceneObject*> GetAllChild(SceneObject* transform) {
  return transform->Children();
}

SceneObject* ActiveAllChild(SceneObject* transform, bool active, const SceneObject* exeption) {
  // The exception gets the opposite state: with active false it alone is switched on. A null
  // exeption treats the children alike.
  for (SceneObject* child : GetAllChild(transform))  // a copy: what wakes up may add or move children
    child->SetActive(child == exeption ? !active : active);
  return transform;
}

void AddChildren(SceneObject* transform, const std::vector<SceneObject*>& children) {
  for (SceneObject* child : children) child->SetParent(transform);
}

void AddChildren(SceneObject* transform, const std::vector<engine::Component*>& children) {
  // Moves the whole object that owns the component, along with its other components.
  for (engine::Component* child : children) child->Owner()->SetParent(transform);
}

void ResetChildPositions(SceneObject* transform, bool recursive) {
  for (SceneObject* child : transform->Children()) {
    // This is the world position, so children go to the world's origin wherever the parent stands.
    // A child is placed before its own children, since moving it later would carry them away
    // again.
    child->SetPosition({});
    if (recursive) ResetChildPositions(child, true);
  }
}

// ---- single coordinates

static void Set(SceneObject* transform, bool global, std::optional<float> x, std::optional<float> y,
                std::optional<float> z) {
  Vector3 old = global ? transform->Position() : transform->LocalPosition();
  // An empty optional keeps the old coordinate, while 0 is a real value: x = 5 on (1, 2, 3) gives
  // (5, 2, 3).
  Vector3 position(x.value_or(old.x), y.value_or(old.y), z.value_or(old.z));
  if (global)
    transform->SetPosition(position);
  else
    transform->SetLocalPosition(position);
}

void SetX(SceneObject* transform, float x, bool global) {
  Set(transform, global, x, {}, {});
}
void SetY(SceneObject* transform, float y, bool global) {
  Set(transform, global, {}, y, {});
}
void SetZ(SceneObject* transform, float z, bool global) {
  Set(transform, global, {}, {}, z);
}
void SetXY(SceneObject* transform, float x, float y, bool global) {
  Set(transform, global, x, y, {});
}
void SetXZ(SceneObject* transform, float x, float z, bool global) {
  Set(transform, global, x, {}, z);
}
void SetYZ(SceneObject* transform, float y, float z, bool global) {
  Set(transform, global, {}, y, z);
}

// ---- the whole placement

SceneObject* MultiplyLocalScale(SceneObject* t, float ratio) {
  return MultiplyLocalScale(t, Vector3(ratio, ratio, ratio));
}

SceneObject* MultiplyLocalScale(SceneObject* t, Vector3 ratio) {
  // Multiplies axis by axis on top of the present scale, so calls add up: a ratio of 2 applied
  // twice gives 4.
  Vector3 scale = t->LocalScale();
  t->SetLocalScale({scale.x * ratio.x, scale.y * ratio.y, scale.z * ratio.z});
  return t;
}

void ResetTransform(SceneObject* trans, bool local) {
  if (local) {
    trans->SetLocalPosition({});
    trans->SetLocalAngles({});
  } else {
    trans->SetPosition({});
    trans->SetAngles({});
  }
  // The scale is the local one in both cases, so a parent's scale still applies after a world
  // reset.
  trans->SetLocalScale(Vector3::One());
}

SceneObject* ResetPos(SceneObject* transform) {
  transform->SetLocalPosition({});
  return transform;
}

SceneObject* ResetScale(SceneObject* transform) {
  transform->SetLocalScale(Vector3::One());
  // Clears both offsets as well, so more than the scale changes here.
  transform->SetOffsets({}, {});
  return transform;
}

engine::Rect GetWorldRect(const SceneObject* rt, engine::Vector2 scale) {
  Vector3 corner = rt->WorldCorners().bottomLeft;
  // The size is the object's own times the given scale; its world scale is not read here, so the
  // caller has to pass what applies.
  engine::Vector2 size = rt->Size() * scale;
  return {corner.x, corner.y, size.x, size.y};
}

// ---- world axes

Vector3 down(const SceneObject* t) {
  // Turning the local axis by the world rotation gives the world direction; scale plays no part.
  return t->Rotation() * -Vector3::Up();
}
Vector3 left(const SceneObject* t) {
  return t->Rotation() * -Vector3::Right();
}
Vector3 backward(const SceneObject* t) {
  return t->Rotation() * -Vector3::Forward();
}

}  // namespace zolvek::extension::runtime::ExtTransform
