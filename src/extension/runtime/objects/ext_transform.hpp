#pragma once
#include <vector>

#include "engine/object/scene_object.hpp"

namespace zolvek::extension::runtime::ExtTransform {

// ---- children
// They go at the end of the frame: until then the old ones are still counted, beside the rows added since.
engine::SceneObject* ClearChilds(engine::SceneObject* transform);
std::vector<engine::SceneObject*> GetAllChild(engine::SceneObject* transform);
template <class T>
std::vector<T*> GetAllChildAsComponent(engine::SceneObject* transform) {  // null for a child without one
  std::vector<T*> components;
  for (engine::SceneObject* child : transform->Children()) components.push_back(child->Get<T>());
  return components;
}
// The exception gets the opposite flag.
engine::SceneObject* ActiveAllChild(engine::SceneObject* transform, bool active,
                                    const engine::SceneObject* exeption = nullptr);
void AddChildren(engine::SceneObject* transform, const std::vector<engine::SceneObject*>& children);
void AddChildren(engine::SceneObject* transform, const std::vector<engine::Component*>& children);
void ResetChildPositions(engine::SceneObject* transform, bool recursive = false);

// ---- single coordinates, of the world position or of the local one
void SetX(engine::SceneObject* transform, float x, bool global = true);
void SetY(engine::SceneObject* transform, float y, bool global = true);
void SetZ(engine::SceneObject* transform, float z, bool global = true);
void SetXY(engine::SceneObject* transform, float x, float y, bool global = true);
void SetXZ(engine::SceneObject* transform, float x, float z, bool global = true);
void SetYZ(engine::SceneObject* transform, float y, float z, bool global = true);

// ---- the whole placement
engine::SceneObject* MultiplyLocalScale(engine::SceneObject* t, float ratio);
engine::SceneObject* MultiplyLocalScale(engine::SceneObject* t, engine::Vector3 ratio);
void ResetTransform(engine::SceneObject* trans, bool local);
engine::SceneObject* ResetPos(engine::SceneObject* transform);
engine::SceneObject* ResetScale(engine::SceneObject* transform);  // and the offsets: it covers its anchors
engine::Rect GetWorldRect(const engine::SceneObject* rt, engine::Vector2 scale);

// ---- world axes
engine::Vector3 down(const engine::SceneObject* t);
engine::Vector3 left(const engine::SceneObject* t);
engine::Vector3 backward(const engine::SceneObject* t);

}  // namespace zolvek::extension::runtime::ExtTransform
