/*
 * Gathers paths and counts over a tree of scene groups, in which a TypedScene is a leaf and a
 * composite adds up its children. One vector is passed down the whole tree, so paths come out in
 * child order. Whether a scene is loaded or needs setup is asked of the engine by path at each
 * call, so the answers follow what is open now.
 */
#include "system/scene/typed_scene.hpp"

#include <algorithm>

#include "engine/object/scene.hpp"
#include "system/scene/preparing/scene_preparer.hpp"

namespace zolvek::system::scene {
namespace subcontext {

int ASubContextScenes::NumberOfSubContext() const {
  return 0;
}

std::vector<std::string> ASubContextScenes::FindAllScenesPath() const {
  std::vector<std::string> paths;
  FindAllScenesPathAndSetItInto(paths);
  return paths;
}

int CompositeSubContextScenes::NumberOfSubContext() const {
  // Duplicates are not removed: a scene reachable through two children counts twice here, and its
  // path is listed twice.
  int sum = 0;
  for (auto* scenes : SubContextsToLoad) sum += scenes->NumberOfSubContext();
  return sum;
}

void CompositeSubContextScenes::FindAllScenesPathAndSetItInto(
    std::vector<std::string>& allScenesPathReceiver) const {
  for (auto* scenes : SubContextsToLoad) scenes->FindAllScenesPathAndSetItInto(allScenesPathReceiver);
}

int CompositeSubContextScenes::CountScenesThatNeedsSetup() const {
  int sum = 0;
  for (auto* scenes : SubContextsToLoad) sum += scenes->CountScenesThatNeedsSetup();
  return sum;
}

}  // namespace subcontext

bool TypedScene::IsLoaded() const {
  return engine::scenes::IsLoaded(ScenePath());
}

bool TypedScene::HasToBeSetupedAtRuntime() const {
  return std::ranges::any_of(engine::scenes::Open(), [this](engine::SceneHandle scene) {
    return engine::scenes::Path(scene) == ScenePath() && HoldsPreparer(scene);
  });
}

void TypedScene::FindAllScenesPathAndSetItInto(std::vector<std::string>& allScenesPathReceiver) const {
  allScenesPathReceiver.push_back(ScenePath());
}

TypedScene& SceneAt(const std::string& path) {
  auto& scene = engine::AssetLibrary::Current().Shared<TypedScene>(path);
  // The path is written only while the asset has none, so later calls leave it alone.
  if (scene.ScenePath().empty()) scene.SetScenePath(path);
  return scene;
}

}  // namespace zolvek::system::scene
