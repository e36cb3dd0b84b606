#pragma once
#include <cstdint>

#include "engine/object/scene_object.hpp"
#include "extension/runtime/objects/ext_prefab.hpp"

namespace engine {
enum class Triggers;
}

namespace zolvek::extension::runtime::ExtGameObject {

using engine::SceneObject;
using SceneObjects = std::vector<engine::Ref<SceneObject>>;

// ---- activity, life
bool IsActive(const SceneObject* go);  // its own flag; false for none
bool IsNullOrInactive(const SceneObject* go);
void ActiveGameObjects(bool display, const SceneObjects& uiGameObjects);
void DestroyImmediate(SceneObject* objectToDelete);  // at the end of the frame, despite its name
void DestroyImmediate(const SceneObjects& objectsToDelete);

template <class Parent>
SceneObject* CreateObjectFromPrefab(SceneObject* (*prefabs)(Parent), engine::Vector3 position,
                                    engine::Quaternion rotation, SceneObject* parent) {
  return ExtPrefab::InstantiatePrefabOrInstance(prefabs, position, rotation, parent);
}

// ---- the tree; an object counts as below itself
bool IsParentOf(const SceneObject* parent, const SceneObject* possibleChild);
bool IsChildOf(const SceneObject* go, const SceneObject* potentialParent);
SceneObject* FindWithDisabled(const std::string& name);  // the last of that name, inactive ones too

// ---- everything below an object
template <class T>
void HideAllComponentOfType(const SceneObject* toHide, bool hide = true, bool includeInnactive = false) {
  for (T* component : toHide->GetAll<T>(includeInnactive)) component->SetEnabled(!hide);
}
void HideAllRenderer(const SceneObject* toHide, bool hide = true, bool includeInnactive = false);
void HideAllUI(const SceneObject* toHide, bool hide = true, bool includeInnactive = false);
bool AreAllMeshRenderHide(const SceneObject* gameObjectHided);
void SetLayerRecursively(SceneObject* gameObject, int layer);
void SetStaticRecursively(SceneObject* gameObject, bool isStatic);
void SetCollisionRecursively(const SceneObject* gameObject, bool tf);

// Whether a ray downward meets a collider on one of the layers, one bit each.
bool IsGrounded(const SceneObject* target, engine::Vector3 dirUp, float distToGround, uint32_t layerMask,
                engine::Triggers queryTriggerInteraction, float marginDistToGround = 0.1f);

}  // namespace zolvek::extension::runtime::ExtGameObject
