/*
 * Switches, searches and changes scene objects together with what lies below them. The hiding
 * functions and SetCollisionRecursively go through HideAllComponentOfType, which enables or
 * disables components and leaves the objects' own activity alone. Layers and static flags are set
 * through Visit, on inactive objects too.
 */
#include "extension/runtime/objects/ext_game_object.hpp"

#include "engine/object/scene.hpp"
#include "engine/ui/graphic.hpp"
#include "engine/world/collider.hpp"
#include "engine/world/mesh.hpp"

namespace zolvek::extension::runtime::ExtGameObject {

bool IsActive(const SceneObject* go) {
  return go && go->IsActive();
}
bool IsNullOrInactive(const SceneObject* go) {
  return !IsActive(go);
}
void ActiveGameObjects(bool display, const SceneObjects& uiGameObjects) {
  for (auto& object : uiGameObjects)
    if (object) object->SetActive(display);
}

void DestroyImmediate(SceneObject* objectToDelete) {
  engine::Destroy(objectToDelete);
}
void DestroyImmediate(const SceneObjects& objectsToDelete) {
  for (auto& object : objectsToDelete) engine::Destroy(object.get());
}

bool IsParentOf(const SceneObject* parent, const SceneObject* possibleChild) {
  // Without this the climb would end at null, equal the null parent and report true.
  if (!parent) return false;
  while (possibleChild && possibleChild != parent) possibleChild = possibleChild->Parent();
  return possibleChild == parent;
}
bool IsChildOf(const SceneObject* go, const SceneObject* potentialParent) {
  return IsParentOf(potentialParent, go);
}

SceneObject* FindWithDisabled(const std::string& name) {
  SceneObject* last = nullptr;
  for (SceneObject* root : engine::scenes::AllRoots())
    root->Visit(true, [&](SceneObject& object) {
      // Does not stop at a match: later ones overwrite it, so the order of the visit decides which
      // is returned.
      if (object.Name() == name) last = &object;
    });
  return last;
}

void HideAllRenderer(const SceneObject* toHide, bool hide, bool includeInnactive) {
  HideAllComponentOfType<engine::Renderer>(toHide, hide, includeInnactive);
}

void HideAllUI(const SceneObject* toHide, bool hide, bool includeInnactive) {
  HideAllComponentOfType<engine::Graphic>(toHide, hide, includeInnactive);
}

bool AreAllMeshRenderHide(const SceneObject* gameObjectHided) {
  // Asks without inactive objects, so a renderer on one of those does not count; with no renderers
  // at all the answer is true.
  for (auto* renderer : gameObjectHided->GetAll<engine::MeshRenderer>())
    if (renderer->IsEnabled()) return false;
  return true;
}

void SetLayerRecursively(SceneObject* gameObject, int layer) {
  gameObject->Visit(true, [=](SceneObject& object) { object.SetLayerNumber(layer); });
}
void SetStaticRecursively(SceneObject* gameObject, bool isStatic) {
  gameObject->Visit(true, [=](SceneObject& object) { object.SetStatic(isStatic); });
}
void SetCollisionRecursively(const SceneObject* gameObject, bool tf) {
  // The flag is turned round because the helper takes "hide": tf true enables the colliders. Those
  // on inactive objects keep their state, as includeInnactive stays false.
  HideAllComponentOfType<engine::Collider>(gameObject, !tf);
}

bool IsGrounded(const SceneObject* target, engine::Vector3 dirUp, float distToGround, uint32_t layerMask,
                engine::Triggers queryTriggerInteraction, float marginDistToGround) {
  // The ray starts at the object's position and runs against dirUp. The margin lengthens it: a
  // distance of 1 with the default 0.1 reaches 1.1, so a small gap still counts as grounded.
  return engine::RayHits(target->Position(), -dirUp, distToGround + marginDistToGround, layerMask,
                         queryTriggerInteraction);
}

}  // namespace zolvek::extension::runtime::ExtGameObject
