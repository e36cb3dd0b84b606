#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/component.hpp"

namespace engine {

// An object of a scene: its components, its place in the tree, and its rectangle. Y grows upward.
// The scene owns it; everybody else keeps a Ref.
class SceneObject final : public Object {
 public:
  ~SceneObject() override;

  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }

  // ---- the tree
  SceneObject* Parent() const;  // null for the roots of a scene
  const std::vector<SceneObject*>& Children() const { return _children; }
  SceneObject* AddChild(std::string_view name = {});
  // Without keeping the world placement, the anchored position stays as it is. Null: a root of its scene.
  void SetParent(SceneObject* parent, bool keepWorldPlacement = true);
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(int(Siblings().size()) - 1); }
  SceneHandle OwnScene() const { return _scene; }

  bool IsActive() const { return _activeSelf; }
  bool IsActiveInTree() const { return _activeInTree; }
  void SetActive(bool active);
  bool IsShown() const { return _activeSelf && !_leaving; }  // active, and not about to be destroyed

  int LayerNumber() const { return _layerNumber; }  // 0 to 31, for physics
  void SetLayerNumber(int number) { _layerNumber = number; }
  bool IsStatic() const { return _static; }  // it promises not to move
  void SetStatic(bool isStatic) { _static = isStatic; }

  // ---- components
  template <class T>
  T* Add() {
    return static_cast<T*>(Attach(std::make_unique<T>(), OverridesOf<T>()));
  }
  // Sets the fields before the creation callback runs.
  template <class T>
  T* AddWith(const std::function<void(T&)>& set) {
    auto component = std::make_unique<T>();
    set(*component);
    return static_cast<T*>(Attach(std::move(component), OverridesOf<T>()));
  }
  const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }
  template <class T>
  T* Get() const {  // T may be an interface
    for (auto& component : _components)
      if (auto* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
  }
  // Own components first, then the children's, depth first.
  template <class T>
  std::vector<T*> GetAll(bool inactiveToo = false) const {
    std::vector<T*> all;
    Visit(inactiveToo, [&](SceneObject& object) {
      for (auto& component : object._components)
        if (auto* found = dynamic_cast<T*>(component.get())) all.push_back(found);
    });
    return all;
  }
  void Visit(bool inactiveToo, const std::function<void(SceneObject&)>& visit) const;

  // ---- the rectangle: anchors are parts of the parent, offsets the distance of the corners to them
  Vector2 AnchorMin() const { return _anchorMin; }
  Vector2 AnchorMax() const { return _anchorMax; }
  void SetAnchors(Vector2 min, Vector2 max);  // position and size delta stay
  Vector2 Pivot() const { return _pivot; }
  void SetPivot(Vector2 pivot);  // the anchored position stays, so the rectangle moves
  Vector2 AnchoredPosition() const { return _position; }
  void SetAnchoredPosition(Vector2 position);
  Vector2 SizeDelta() const { return _sizeDelta; }
  void SetSizeDelta(Vector2 size);
  Vector2 OffsetMin() const { return _position - _sizeDelta * _pivot; }
  Vector2 OffsetMax() const { return _position + _sizeDelta * (Vector2{1, 1} - _pivot); }
  void SetOffsets(Vector2 min, Vector2 max);
  void SetOffsetMin(Vector2 min) { SetOffsets(min, OffsetMax()); }
  void SetOffsetMax(Vector2 max) { SetOffsets(OffsetMin(), max); }
  Vector2 Size() const;
  void SetSize(Vector2 size);  // whatever the anchors are
  Rect LocalRect() const;      // around the pivot
  struct Corners {
    Vector3 bottomLeft, topLeft, topRight, bottomRight;
  };
  Corners WorldCorners() const;

  // ---- the transform: local values are relative to the parent's pivot
  Vector3 LocalPosition() const;
  void SetLocalPosition(Vector3 position);
  Vector3 LocalScale() const { return _scale; }
  void SetLocalScale(Vector3 scale);
  Vector3 LocalAngles() const { return _angles; }  // degrees, as they were set: 370 stays 370
  void SetLocalAngles(Vector3 degrees);
  Vector3 Position() const;
  void SetPosition(Vector3 world);
  Vector3 Angles() const;
  void SetAngles(Vector3 world);
  Quaternion Rotation() const { return Quaternion::FromEuler(Angles()); }
  void SetRotation(Quaternion world) { SetAngles(world.Euler()); }
  Affine LocalToParent() const;  // a turn about x or y shows as a squeeze
  Affine LocalToWorld() const;

  // Fills the parent.
  void StretchInto(SceneObject* parent);

 private:
  friend class Engine;
  friend void Destroy(SceneObject*);
  SceneObject(std::string_view name, SceneObject* parent, SceneHandle scene);
  Component* Attach(std::unique_ptr<Component> component, uint32_t overrides);
  std::vector<SceneObject*>& Siblings() const { return _parent->_children; }
  void RefreshActive();
  Vector2 AnchorPoint() const;  // from the parent's pivot
  template <class Field>
  void Change(Field& field, Field value);

  std::string _name;
  SceneHandle _scene;
  SceneObject* _parent = nullptr;  // the scene's own root object above its roots
  std::vector<SceneObject*> _children;
  std::vector<std::unique_ptr<Component>> _components;
  bool _activeSelf = true, _activeInTree = false, _leaving = false, _doomed = false, _static = false;
  int _layerNumber = 0;
  Vector2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f}, _position, _sizeDelta{100, 100};
  Vector3 _scale{1, 1, 1}, _angles;
  float _z = 0;
};

template <class T>
T* Component::Get() const {
  return _owner->Get<T>();
}

// At the end of the frame; until then the object still counts as a child. It is no longer laid out, drawn or
// tapped, so a list that is filled anew never shows its old rows beside the new ones.
void Destroy(SceneObject* object);
void Destroy(Component* component);  // this component only
// The object moves out of its scene and survives its unloading.
void KeepAlive(SceneObject* object);

// While one lives, new components wait for their creation callbacks; they run when the outermost one ends,
// so whoever builds several objects can set their fields first.
class Construction {
 public:
  Construction();
  ~Construction();
  Construction(const Construction&) = delete;
};

// A template is a function that builds objects under a parent and returns the main component.
template <class T, class... Parameters, class... Arguments>
T* Instantiate(T* (*build)(Parameters...), Arguments&&... arguments) {
  Construction construction;
  return build(std::forward<Arguments>(arguments)...);
}

}  // namespace engine
