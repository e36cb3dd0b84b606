#pragma once
#include "engine/object/component.hpp"
#include "extension/utils/singletons.hpp"
#include "system/scene/preparing/preparation_token.hpp"
#include "system/scene/typed_scene.hpp"

namespace zolvek::system::scene {

// All scenes that are there at one time, in groups that load one after another: the log-in, the main menu,
// the fight. It also keeps how far its loading is.
class ContextScenes : public engine::Asset {
 public:
  static constexpr token::PreparationToken DEFAULT_TOKEN{-1};  // of what no group has loaded

  // The group is made when it isn't there yet.
  void AddToGroup(int group, subcontext::ASubContextScenes& scenes);

  // In the order in which loading uses them.
  void ResetSubContextLoading();
  const std::vector<std::string>& GetScenesPathToLoad() const;
  void AddLoadedScenesToCurrentLoading(std::vector<engine::SceneHandle> loadedScenes);
  int CountScenesThatNeedsSetupInCurrentLoading() const;
  bool NextSubContextToLoad();  // false when none is left

  void IncreaseLoadPriorityOfTypedScene(const TypedScene& scene);
  bool ContainsTypedScene(const TypedScene& scene) const { return GroupOf(scene) >= 0; }
  const std::vector<engine::SceneHandle>& GetLoadedScenes();
  const std::vector<engine::SceneHandle>& GetLoadedScenesOfCurrentLoading() const;
  void SetLoadedScenes(std::vector<engine::SceneHandle> loadedScenes);
  const std::vector<std::string>& GetAllScenesPath() const { return _scenePaths; }
  int CountScenesThatNeedsSetup() const;

  token::PreparationToken GeneratePreparationTokenForScene(engine::SceneHandle scene) const;
  token::PreparationToken GeneratePreparationTokenForCurrentSubContext() const;
  token::PreparationToken TokenOf(const TypedScene& scene) const;  // loaded or not
  token::PreparationToken TokenOfGroup(int group) const;
  int NumberOfGroups() const { return int(_allSubContextsToLoad.size()); }

  std::string ToString() const;

 private:
  void MakeGroupsUpTo(int group);
  void GenerateScenePathsFromScenesToLoad();
  int GroupOf(const TypedScene& scene) const;

  std::vector<subcontext::ASubContextScenes*> _allSubContextsToLoad;
  std::vector<engine::SceneHandle> _loadedScenes;
  std::vector<std::vector<engine::SceneHandle>> _loadedScenesPerSubContext;
  std::vector<std::string> _scenePaths;
  std::vector<std::vector<std::string>> _scenePathsPerSubContext;
  int _currentSubContextInLoading = -1;
  std::vector<int> _notLoadedSubContextsSorted;
};

// The context list. The client starts with the first one.
class ContextScenesReferencer : public utils::AScriptableObjectSingleton<ContextScenesReferencer> {
 public:
  SceneReference _launchScene, _systemInitializerScene;
  std::vector<ContextScenes*> _allContextScenes;

  ContextScenes& GetFirstContext() const { return *_allContextScenes.at(0); }
  std::vector<ContextScenes*> AllContextScenes() const { return _allContextScenes; }
  const std::string& LaunchScenePath() const { return _launchScene; }
  const std::string& SystemInitializerScene() const { return _systemInitializerScene; }
  std::string AssetDefaultPath() const override;
};

}  // namespace zolvek::system::scene
