/*
 * Tracks which scenes belong to each group of a context and how far loading them has come. Adding
 * scenes rebuilds the path lists and sets the current group to -1, so ResetSubContextLoading has
 * to run before the getters for the current loading, whose at() throws on -1. Loading then reads
 * the paths of the current group, stores the handles that came of them and moves on to the next
 * group. Tokens are made from the same group index, so a scene's path or handle leads to the token
 * of its group.
 */
#include "system/scene/context_scenes.hpp"

#include <algorithm>
#include <numeric>

#include "system/scene/preparing/scene_preparer.hpp"

namespace zolvek::system::scene {

using engine::SceneHandle;
using subcontext::ASubContextScenes;
using subcontext::CompositeSubContextScenes;
using token::PreparationToken;

void ContextScenes::MakeGroupsUpTo(int group) {
  // Fills gaps as well: asking for group 2 of an empty context makes groups 0, 1 and 2.
  while (NumberOfGroups() <= group)
    _allSubContextsToLoad.push_back(&engine::AssetLibrary::Current().Add<CompositeSubContextScenes>(Name()));
  GenerateScenePathsFromScenesToLoad();
}

void ContextScenes::AddToGroup(int group, ASubContextScenes& scenes) {
  MakeGroupsUpTo(group);
  // The cast holds because MakeGroupsUpTo puts nothing but composites into the list.
  dynamic_cast<CompositeSubContextScenes&>(*_allSubContextsToLoad[group])
      .SubContextsToLoad.push_back(&scenes);
  GenerateScenePathsFromScenesToLoad();
}

void ContextScenes::GenerateScenePathsFromScenesToLoad() {
  _notLoadedSubContextsSorted.clear();
  _scenePathsPerSubContext.clear();
  _scenePaths.clear();
  for (auto* group : _allSubContextsToLoad) {
    _scenePathsPerSubContext.push_back(group->FindAllScenesPath());
    group->FindAllScenesPathAndSetItInto(_scenePaths);
  }
  _currentSubContextInLoading = -1;
}

// ---- loading

void ContextScenes::ResetSubContextLoading() {
  if (_allSubContextsToLoad.empty()) MakeGroupsUpTo(0);  // without scenes it still is a context to come from
  _currentSubContextInLoading = 0;
  _loadedScenes.clear();
  _loadedScenesPerSubContext.assign(NumberOfGroups(), {});
  // Group 0 is the current one already, so the queue holds the rest: three groups give 1, 2, and a
  // single group gives an empty queue.
  _notLoadedSubContextsSorted.resize(std::max(0, NumberOfGroups() - 1));
  std::iota(_notLoadedSubContextsSorted.begin(), _notLoadedSubContextsSorted.end(), 1);
}

const std::vector<std::string>& ContextScenes::GetScenesPathToLoad() const {
  return _scenePathsPerSubContext.at(_currentSubContextInLoading);
}

void ContextScenes::AddLoadedScenesToCurrentLoading(std::vector<SceneHandle> loadedScenes) {
  _loadedScenesPerSubContext.at(_currentSubContextInLoading) = std::move(loadedScenes);
}

const std::vector<SceneHandle>& ContextScenes::GetLoadedScenesOfCurrentLoading() const {
  return _loadedScenesPerSubContext.at(_currentSubContextInLoading);
}

// A scene with two screens counts twice: each says for itself when it is ready.
int ContextScenes::CountScenesThatNeedsSetupInCurrentLoading() const {
  int sum = 0;
  for (SceneHandle scene : GetLoadedScenesOfCurrentLoading()) sum += int(PreparersOf(scene).size());
  return sum;
}

// Asks the groups themselves, so unlike the count for the current loading it doesn't depend on the
// stored handles.
int ContextScenes::CountScenesThatNeedsSetup() const {
  int sum = 0;
  for (auto* group : _allSubContextsToLoad) sum += group->CountScenesThatNeedsSetup();
  return sum;
}

bool ContextScenes::NextSubContextToLoad() {
  if (_notLoadedSubContextsSorted.empty()) return false;
  _currentSubContextInLoading = _notLoadedSubContextsSorted.front();
  _notLoadedSubContextsSorted.erase(_notLoadedSubContextsSorted.begin());
  return true;
}

void ContextScenes::IncreaseLoadPriorityOfTypedScene(const TypedScene& scene) {
  int group = GroupOf(scene);
  // Only a group that still waits is moved: with 1, 2, 3 in the queue, raising 3 gives 3, 1, 2.
  // The current group, one taken earlier and the -1 of an unknown scene are not in the queue, so
  // nothing is erased or inserted.
  if (std::erase(_notLoadedSubContextsSorted, group) > 0)
    _notLoadedSubContextsSorted.insert(_notLoadedSubContextsSorted.begin(), group);
}

const std::vector<SceneHandle>& ContextScenes::GetLoadedScenes() {
  // The groups are joined on demand, and a list that isn't empty is kept. Handles stored after
  // that show up only once ResetSubContextLoading has cleared it.
  if (_loadedScenes.empty())
    for (auto& group : _loadedScenesPerSubContext)
      _loadedScenes.insert(_loadedScenes.end(), group.begin(), group.end());
  return _loadedScenes;
}

void ContextScenes::SetLoadedScenes(std::vector<SceneHandle> loadedScenes) {
  _loadedScenes = std::move(loadedScenes);
}

// ---- tokens: the context's own number and the group's, so no two groups share one

PreparationToken ContextScenes::TokenOfGroup(int group) const {
  // With an Id() of 40, group 2 gets token 42. The -1 from GroupOf or from before a reset falls
  // out of the range and gives DEFAULT_TOKEN.
  return group < 0 || group >= NumberOfGroups() ? DEFAULT_TOKEN : PreparationToken{Id() + group};
}

int ContextScenes::GroupOf(const TypedScene& scene) const {
  // The first group that lists the path wins when several do.
  for (int group = 0; group < int(_scenePathsPerSubContext.size()); ++group)
    if (std::ranges::count(_scenePathsPerSubContext[group], scene.ScenePath())) return group;
  return -1;
}

PreparationToken ContextScenes::TokenOf(const TypedScene& scene) const {
  return TokenOfGroup(GroupOf(scene));
}

// Goes by loaded handles, not by paths, so a scene has DEFAULT_TOKEN until
// AddLoadedScenesToCurrentLoading has stored it.
PreparationToken ContextScenes::GeneratePreparationTokenForScene(SceneHandle scene) const {
  for (int group = 0; group < int(_loadedScenesPerSubContext.size()); ++group)
    if (std::ranges::count(_loadedScenesPerSubContext[group], scene)) return TokenOfGroup(group);
  return DEFAULT_TOKEN;
}

PreparationToken ContextScenes::GeneratePreparationTokenForCurrentSubContext() const {
  return TokenOfGroup(_currentSubContextInLoading);
}

std::string ContextScenes::ToString() const {
  std::string text = Name() + "Scenes : \n";
  for (const std::string& path : _scenePaths) text += "-" + path + "\n";
  return text;
}

std::string ContextScenesReferencer::AssetDefaultPath() const {
  return "Assets/Common/Data/ContextScenes/ContextScenesReferencer.asset";
}

}  // namespace zolvek::system::scene
