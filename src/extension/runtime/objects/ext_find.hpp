/*
 * Looks up components in given root objects or in the loaded scenes; GetScript and GetScripts are
 * other names for GetInterface and GetInterfaces.
 */
#pragma once
#include "engine/object/scene.hpp"

// Components of active objects, by class or by interface.
namespace zolvek::extension::runtime::ExtFind {

template <class T>
std::vector<T*> GetInterfaceFromScene(const std::vector<engine::SceneObject*>& rootGameObjects) {
  std::vector<T*> all;
  for (engine::SceneObject* root : rootGameObjects)
    for (T* found : root->template GetAll<T>()) all.push_back(found);
  return all;
}

// In all loaded scenes.
template <class T>
std::vector<T*> GetInterfaces() {
  return engine::scenes::FindAll<T>();
}
template <class T>
T* GetInterface() {
  // Gathers the whole list even for one result, so keep the pointer rather than ask often.
  auto all = GetInterfaces<T>();
  return all.empty() ? nullptr : all.front();
}
template <class T>
T* GetScript() {
  return GetInterface<T>();
}
template <class T>
std::vector<T*> GetScripts() {
  return GetInterfaces<T>();
}

}  // namespace zolvek::extension::runtime::ExtFind
