#include "engine/object/scene.hpp"

#include "engine/object/engine.hpp"

namespace engine {

void SceneOperation::AllowActivation(bool allow) {
  if (allow && !_allowed) _allowedIn = Now().frame;
  _allowed = allow;
}

SceneObject* NewSceneObject(std::string_view name) {
  return Engine::Current().RootOf(scenes::Active())->AddChild(name);
}

SceneObject* SceneBuilder::Add(std::string_view name) {
  SceneObject* object = _root->AddChild(name);
  object->StretchInto(_root);
  return object;
}

namespace scenes {

void Register(const std::string& path, SceneFunction build) {
  Engine::Current().Recipes()[path] = std::move(build);
}

void SetDrawingOrder(std::vector<std::string> paths) {
  Engine::Current()._drawingOrder = std::move(paths);
}

const std::vector<std::string>& DrawingOrder() {
  return Engine::Current()._drawingOrder;
}

std::shared_ptr<SceneOperation> Load(const std::string& path) {
  return Engine::Current().Load(path);
}

std::shared_ptr<SceneOperation> Unload(SceneHandle scene) {
  return Engine::Current().Unload(scene);
}

std::vector<SceneHandle> Open() {
  std::vector<SceneHandle> open;
  for (auto& scene : Engine::Current().Scenes()) open.push_back(scene->handle);
  return open;
}

std::string Path(SceneHandle handle) {
  auto* scene = Engine::Current().FindScene(handle);
  return scene ? scene->path : "";
}

bool IsLoaded(const std::string& path) {
  for (auto& scene : Engine::Current().Scenes())
    if (scene->path == path && scene->state == Engine::Scene::State::Active) return true;
  return false;
}

void SetActive(SceneHandle scene) {
  Engine::Current()._activeScene = scene;
}

SceneHandle Active() {
  return Engine::Current()._activeScene;
}

const std::vector<SceneObject*>& Roots(SceneHandle handle) {
  static const std::vector<SceneObject*> none;
  auto* scene = Engine::Current().FindScene(handle);
  return scene ? scene->root->Children() : none;
}

std::vector<SceneObject*> AllRoots() {
  Engine& engine = Engine::Current();
  std::vector<SceneObject*> roots = engine.KeptRoot()->Children();
  for (auto& scene : engine.Scenes())
    roots.insert(roots.end(), scene->root->Children().begin(), scene->root->Children().end());
  return roots;
}

SceneObject* Find(std::string_view name) {
  SceneObject* found = nullptr;
  for (SceneObject* root : AllRoots()) {
    root->Visit(false, [&](SceneObject& object) {
      if (!found && object.Name() == name) found = &object;
    });
    if (found) return found;
  }
  return nullptr;
}

}  // namespace scenes
}  // namespace engine
