#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/object/scene_object.hpp"
#include "engine/routine/event.hpp"

namespace engine {

// What a scene function builds into.
class SceneBuilder {
 public:
  explicit SceneBuilder(SceneObject* root) : _root(root) {}
  SceneObject* Add(std::string_view name = {});  // one that fills the screen

 private:
  SceneObject* _root;
};
using SceneFunction = std::function<void(SceneBuilder&)>;

// The loading or unloading of one scene. A load stops at 0.9 until its activation is allowed; the scene
// becomes active in a later frame than the one that allows it.
class SceneOperation : public Yieldable {
 public:
  Event<SceneOperation&> _completed;
  SceneHandle Scene() const { return _scene; }
  float Progress() const { return _progress; }
  bool IsDone() const { return _done; }
  void AllowActivation(bool allow);
  bool KeepWaiting() override { return !_done; }

 private:
  friend class Engine;
  SceneHandle _scene;
  float _progress = 0;
  bool _done = false, _unload = false, _allowed = true;
  long _allowedIn = 0;
};

namespace scenes {

void Register(const std::string& path, SceneFunction build);
// From the bottom to the top. Scenes that it doesn't name lie over all of these, in opening order.
void SetDrawingOrder(std::vector<std::string> paths);
const std::vector<std::string>& DrawingOrder();
std::shared_ptr<SceneOperation> Load(const std::string& path);  // an unknown path loads as an empty scene
std::shared_ptr<SceneOperation> Unload(SceneHandle scene);      // null when there is no such scene
std::vector<SceneHandle> Open();  // in opening order, loaded but not yet active ones too
std::string Path(SceneHandle scene);
bool IsLoaded(const std::string& path);  // and active
void SetActive(SceneHandle scene);       // where new root objects go
SceneHandle Active();
const std::vector<SceneObject*>& Roots(SceneHandle scene);

// Over everything loaded, in opening order; what survived its scene comes first.
std::vector<SceneObject*> AllRoots();
SceneObject* Find(std::string_view name);  // active objects only
template <class T>
std::vector<T*> FindAll(bool inactiveToo = false) {
  std::vector<T*> all;
  for (SceneObject* root : AllRoots())
    for (T* found : root->template GetAll<T>(inactiveToo)) all.push_back(found);
  return all;
}

}  // namespace scenes

// A new object at the root of the active scene.
SceneObject* NewSceneObject(std::string_view name);

}  // namespace engine
