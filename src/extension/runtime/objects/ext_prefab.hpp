#pragma once
#include "engine/object/scene_object.hpp"

// New objects from a template, that is from a function that builds them under a parent. Templates that
// take more than the parent go to engine::Instantiate.
namespace zolvek::extension::runtime::ExtPrefab {

template <class T, class Parent>
T* InstantiatePrefabOrInstance(T* (*prefabType)(Parent), engine::SceneObject* parent) {
  return engine::Instantiate(prefabType, parent);
}

// At a place in the world, where it already is when its components wake up.
template <class T, class Parent>
T* InstantiatePrefabOrInstance(T* (*prefabType)(Parent), engine::Vector3 position,
                               engine::Quaternion rotation, engine::SceneObject* parent) {
  engine::Construction construction;
  T* made = prefabType(parent);
  engine::SceneObject* object = nullptr;
  if constexpr (std::is_same_v<T, engine::SceneObject>)
    object = made;
  else
    object = made->Owner();
  object->SetPosition(position);
  object->SetRotation(rotation);
  return made;
}

}  // namespace zolvek::extension::runtime::ExtPrefab
