#include "system/scene/scene_switcher_system.hpp"

#include <algorithm>

#include "engine/ui/canvas_group.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/preparing/token_retriever.hpp"
#include "system/scene/scene_loader.hpp"
#include "system/scene/scenes_launcher.hpp"

namespace zolvek::system::scene {

using engine::SceneHandle;

// ---- loading and unloading

SceneContextSwitcher::SceneContextSwitcher(std::vector<std::string> pathScenesToKeep,
                                           load::SceneContextLoader* sceneContextLoader,
                                           load::SceneUnloader* unloader)
    : _scenesToKeep(std::move(pathScenesToKeep)),
      _sceneContextLoader(sceneContextLoader),
      _unloader(unloader) {}

static void TakeNoMoreTaps(SceneHandle scene) {
  for (engine::SceneObject* root : engine::scenes::Roots(scene))
    root->Add<engine::CanvasGroup>()->SetTakesTaps(false);
}

// The old context is seen for some more frames, but what a tap began there could never end.
void SceneContextSwitcher::SwitchToNewContext(ContextScenes& newContext) {
  if (_currentContext)
    for (SceneHandle scene : _currentContext->GetLoadedScenes())
      if (!std::ranges::count(_scenesToKeep, engine::scenes::Path(scene))) TakeNoMoreTaps(scene);
  _contextInLoading = &newContext;
  _sceneContextLoader->OnSceneReady.Add(this, &SceneContextSwitcher::UnloadPreviousContextScenes);
  _sceneContextLoader->LoadContextScenes(newContext);
}

void SceneContextSwitcher::UnloadPreviousContextScenes() {
  _sceneContextLoader->OnSceneReady.Remove(this, &SceneContextSwitcher::UnloadPreviousContextScenes);
  std::vector<SceneHandle> scenes;
  if (_currentContext) scenes = _currentContext->GetLoadedScenes();
  std::erase_if(scenes, [this](SceneHandle scene) {
    std::string path = engine::scenes::Path(scene);
    if (path.empty()) engine::LogError("A scene to unload is null or empty in " + _currentContext->Name());
    return path.empty() || std::ranges::count(_scenesToKeep, path) > 0;
  });
  // Before the unloading, which may end at once and lead straight to the next switch.
  _currentContext = std::exchange(_contextInLoading, nullptr);
  _unloader->UnloadScenes(scenes, {this, &SceneContextSwitcher::RaiseOnContextSwitched});
}

void SceneContextSwitcher::ContinueSwitchToCurrentContext() {
  _sceneContextLoader->OnSceneReady.Add(this, &SceneContextSwitcher::PropagateOnContextSwitched);
  _sceneContextLoader->ContinueLoadCurrentContextScenes();
}

void SceneContextSwitcher::PropagateOnContextSwitched() {
  _sceneContextLoader->OnSceneReady.Remove(this, &SceneContextSwitcher::PropagateOnContextSwitched);
  RaiseOnContextSwitched();
}

// ---- what comes when

SceneSwitcherSystem::SceneSwitcherSystem(SceneContextSwitcher* switcher, IScenesLauncher* launcher,
                                         token::ITokenScenePreparationRetriever* tokenGetter)
    : _contextSwitcher(switcher), _scenesLauncher(launcher), _tokenGetter(tokenGetter) {
  SetCurrentState(SystemState::INITIALIZING);
  _contextSwitcher->OnContextSwitched.Add(this, &SceneSwitcherSystem::LaunchSetupOfAllNewScenes);
  SetCurrentState(SystemState::READY);
}

void SceneSwitcherSystem::SwitchToContext(ContextScenes& newContext) {
  if (&newContext == _contextInSystem)
    engine::LogError("Trying to load the same context than the current one");
  else if (_isLoadingAContext)
    _nextContext = &newContext;
  else
    SetupToSwitchToContext(newContext);
}

void SceneSwitcherSystem::SetupToSwitchToContext(ContextScenes& newContext) {
  _nextContext = nullptr;
  // An override came in between, but the load that was under way has taken its scenes: they load anew.
  if (&newContext == _contextInSystem) engine::LogError("Trying to switch to the same context");
  _contextInSystem = &newContext;
  _scenesLauncher->StopAutomaticSetupOfAllScenes();
  _tokenGetter->ChangeTokenContextGenerationTo(newContext);
  _isLoadingAContext = true;
  _contextSwitcher->SwitchToNewContext(newContext);
}

// Once for each group of the new context.
void SceneSwitcherSystem::LaunchSetupOfAllNewScenes() {
  _scenesLauncher->EnqueueNextTokenToBeSetup(_tokenGetter->GetTokenForCurrentScenes(),
                                             _contextInSystem->CountScenesThatNeedsSetupInCurrentLoading());
  if (_nextContext) return SetupToSwitchToContext(*_nextContext);
  if (_contextInSystem->NextSubContextToLoad()) return _contextSwitcher->ContinueSwitchToCurrentContext();
  _onContextLoaded(*_contextInSystem);
  _isLoadingAContext = false;
  if (_nextContext) SetupToSwitchToContext(*_nextContext);  // asked for by one who heard that it is loaded
}

void SceneSwitcherSystem::OverrideCurrentContextWithoutLoadingTo(ContextScenes& newContext) {
  _contextInSystem = &newContext;
  _tokenGetter->ChangeTokenContextGenerationTo(newContext);
  _contextSwitcher->ForceCurrentContextTo(newContext);
  for (int group = 0; group < newContext.NumberOfGroups(); ++group)
    _scenesLauncher->EnqueueNextTokenToBeSetup(newContext.TokenOfGroup(group),
                                               0);  // nothing is left to prepare
  _onContextLoaded(newContext);
}

void SceneSwitcherSystem::IncreaseLoadPriorityOfTypedScene(const TypedScene& scene) {
  _contextInSystem->IncreaseLoadPriorityOfTypedScene(scene);
}

}  // namespace zolvek::system::scene
