/*
 * Finds components by type below an object, either the first one or a list of them. Both searches
 * call themselves on the children with one level less and with startWithOurSelf set, so that flag
 * is the caller's choice for the top object alone. The overloads for a component start from its
 * owner.
 */
#pragma once
#include "engine/object/scene_object.hpp"

// Searches that go down a number of levels, through inactive objects too. The object itself is level 1.
namespace zolvek::extension::runtime::ExtComponents {

template <class T>
T* GetExtComponentInChildrens(const engine::SceneObject* gameObject, int depth = 99,
                              bool startWithOurSelf = false) {
  if (startWithOurSelf)
    if (T* own = gameObject->Get<T>()) return own;
  // The object uses up level 1, so a depth of 2 reaches the direct children and a depth of 1 at
  // most the object itself.
  if (depth <= 1) return nullptr;
  // Goes to the bottom of one child before the next: a grandchild under the first child wins over
  // the second child.
  for (engine::SceneObject* child : gameObject->Children())
    if (T* found = GetExtComponentInChildrens<T>(child, depth - 1, true)) return found;
  return nullptr;
}
template <class T>
T* GetExtComponentInChildrens(const engine::Component* component, int depth = 99,
                              bool startWithOurSelf = false) {
  return GetExtComponentInChildrens<T>(component->Owner(), depth, startWithOurSelf);
}

template <class T>
std::vector<T*> GetExtComponentsInChildrens(const engine::SceneObject* gameObject, int depth = 99,
                                            bool startWithOurSelf = false) {
  std::vector<T*> all;
  // The cast also accepts derived classes and interfaces, and adds several matches on one object.
  if (startWithOurSelf)
    for (auto& component : gameObject->Components())
      if (auto* own = dynamic_cast<T*>(component.get())) all.push_back(own);
  if (depth <= 1) return all;
  for (engine::SceneObject* child : gameObject->Children())
    for (T* found : GetExtComponentsInChildrens<T>(child, depth - 1, true)) all.push_back(found);
  return all;
}
template <class T>
std::vector<T*> GetExtComponentsInChildrens(const engine::Component* component, int depth = 99,
                                            bool startWithOurSelf = false) {
  return GetExtComponentsInChildrens<T>(component->Owner(), depth, startWithOurSelf);
}

}  // namespace zolvek::extension::runtime::ExtComponents
