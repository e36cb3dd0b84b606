#pragma once
#include <string>
#include <vector>

#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/registry/system_base.hpp"
#include "system/scene/i_scene_switcher_system.hpp"

namespace zolvek::system::scene {

// Loads the groups of the new context, and unloads the old one as soon as the first of them is there.
class SceneContextSwitcher : public engine::Object {
 public:
  engine::Event<> OnContextSwitched;  // a group of the new context is in place

  SceneContextSwitcher(std::vector<std::string> pathScenesToKeep,
                       load::SceneContextLoader* sceneContextLoader, load::SceneUnloader* unloader);
  void SwitchToNewContext(ContextScenes& newContext);
  void ContinueSwitchToCurrentContext();
  void ForceCurrentContextTo(ContextScenes& newContext) { _currentContext = &newContext; }

 private:
  void UnloadPreviousContextScenes();
  void PropagateOnContextSwitched();
  void RaiseOnContextSwitched() { OnContextSwitched(); }

  std::vector<std::string> _scenesToKeep;
  engine::Ref<load::SceneContextLoader> _sceneContextLoader;
  engine::Ref<load::SceneUnloader> _unloader;
  ContextScenes* _currentContext = nullptr;  // whose scenes are there; none at first
  ContextScenes* _contextInLoading = nullptr;
};

// Decides when to switch, and hands each loaded group over to be prepared while the next one loads.
class SceneSwitcherSystem : public ASystem, public ISceneSwitcherSystem {
 public:
  SceneSwitcherSystem(SceneContextSwitcher* switcher, IScenesLauncher* launcher,
                      token::ITokenScenePreparationRetriever* tokenGetter);

  bool IsLoadingANewContext() const override { return _isLoadingAContext; }
  void SwitchToContext(ContextScenes& newContext) override;
  void OverrideCurrentContextWithoutLoadingTo(ContextScenes& newContext) override;
  engine::Event<ContextScenes&>& OnNewContextLoaded() override { return _onContextLoaded; }
  void IncreaseLoadPriorityOfTypedScene(const TypedScene& scene) override;
  ContextScenes* GetCurrentContextScenes() const override { return _contextInSystem; }

 private:
  void SetupToSwitchToContext(ContextScenes& newContext);
  void LaunchSetupOfAllNewScenes();

  engine::Ref<SceneContextSwitcher> _contextSwitcher;
  engine::Ref<IScenesLauncher> _scenesLauncher;
  engine::Ref<token::ITokenScenePreparationRetriever> _tokenGetter;
  ContextScenes* _contextInSystem = nullptr;
  ContextScenes* _nextContext = nullptr;  // asked for while another one was loading
  bool _isLoadingAContext = false;
  engine::Event<ContextScenes&> _onContextLoaded;
};

}  // namespace zolvek::system::scene
