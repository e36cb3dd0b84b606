#include "system/scene/scene_switch_event_messenger.hpp"

#include <algorithm>

#include "engine/object/scene.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/preparing/scene_preparer.hpp"
#include "system/scene/scenes_launcher.hpp"

namespace zolvek::system::scene::messenger {

void SceneListeners::Remove(ISceneSwitchEventListener* listener) {
  auto found = std::ranges::find(_listeners, listener, [](auto& held) { return held.get(); });
  if (found != _listeners.end()) _listeners.erase(found);
}

void SceneListeners::Tell(void (ISceneSwitchEventListener::*event)(TypedScene&), TypedScene& scene) const {
  for (auto& listener : std::vector(_listeners))
    if (listener) engine::Guard("scene event", [&] { ((*listener).*event)(scene); });
}

SceneSwitchEventMessenger::SceneSwitchEventMessenger(ISceneSwitcherSystem* switcherSystem,
                                                     IScenesLauncher* sceneLauncher)
    : _sceneLauncher(sceneLauncher), _switcherSystem(switcherSystem) {
  auto& ready = sceneLauncher->OnScenesReadyToStart();
  ready.Add(this, &SceneSwitchEventMessenger::TryToSendBuildSwitchEventForWaitingScenes);
  ready.Add(this, &SceneSwitchEventMessenger::TryToSendDisplaySwitchEventForWaitingScenes);
  switcherSystem->OnNewContextLoaded().Add(this, &SceneSwitchEventMessenger::CleanWaitLists);
}

bool SceneSwitchEventMessenger::HasStarted(const TypedScene& scene) const {
  ContextScenes* context = _switcherSystem->GetCurrentContextScenes();
  return context && _sceneLauncher->HasStarted(context->TokenOf(scene));
}

bool SceneSwitchEventMessenger::StartsLater(const TypedScene& scene) const {
  ContextScenes* context = _switcherSystem->GetCurrentContextScenes();
  return context && context->ContainsTypedScene(scene) && !HasStarted(scene);
}

// Its context was left before its turn came.
static bool WasNeverStarted(const TypedScene& scene) {
  for (engine::SceneHandle open : engine::scenes::Open())
    if (engine::scenes::Path(open) == scene.ScenePath())
      return std::ranges::any_of(PreparersOf(open), &ScenePreparer::WaitsForStart);
  return false;
}

void SceneSwitchEventMessenger::SendBuildSceneSwitchEvent(TypedScene& sceneToDisplay) {
  if (StartsLater(sceneToDisplay))
    _scenesWaitingToBeBuilt.push_back(&sceneToDisplay);
  else if (HasStarted(sceneToDisplay) || !WasNeverStarted(sceneToDisplay))
    _sceneListeners.Tell(&ISceneSwitchEventListener::OnBuildSceneDisplay, sceneToDisplay);
}

void SceneSwitchEventMessenger::SendDisplaySceneSwitchEvent(TypedScene& sceneToDisplay) {
  if (StartsLater(sceneToDisplay)) {
    _switcherSystem->IncreaseLoadPriorityOfTypedScene(sceneToDisplay);
    _scenesWaitingToBeDisplayed.push_back(&sceneToDisplay);
  } else if (HasStarted(sceneToDisplay) || !WasNeverStarted(sceneToDisplay)) {
    _sceneListeners.Tell(&ISceneSwitchEventListener::OnNewSceneDisplay, sceneToDisplay);
  }
}

void SceneSwitchEventMessenger::SendHideSceneSwitchEvent(TypedScene& sceneToHide) {
  std::erase(_scenesWaitingToBeDisplayed, &sceneToHide);
  _sceneListeners.Tell(&ISceneSwitchEventListener::OnNewSceneHide, sceneToHide);
}

// ---- kept requests, oldest first

TypedScene* SceneSwitchEventMessenger::TakeStarted(std::vector<TypedScene*>& waiting) {
  auto found = std::ranges::find_if(waiting, [this](TypedScene* scene) { return HasStarted(*scene); });
  if (found == waiting.end()) return nullptr;
  TypedScene* scene = *found;
  waiting.erase(found);
  return scene;
}

void SceneSwitchEventMessenger::TryToSendBuildSwitchEventForWaitingScenes() {
  while (TypedScene* scene = TakeStarted(_scenesWaitingToBeBuilt)) SendBuildSceneSwitchEvent(*scene);
}

void SceneSwitchEventMessenger::TryToSendDisplaySwitchEventForWaitingScenes() {
  while (TypedScene* scene = TakeStarted(_scenesWaitingToBeDisplayed)) SendDisplaySceneSwitchEvent(*scene);
}

// What was asked of a context that has been left won't come any more.
void SceneSwitchEventMessenger::CleanWaitLists(ContextScenes& contextLoaded) {
  auto isElsewhere = [&](TypedScene* scene) { return !contextLoaded.ContainsTypedScene(*scene); };
  std::erase_if(_scenesWaitingToBeBuilt, isElsewhere);
  std::erase_if(_scenesWaitingToBeDisplayed, isElsewhere);
}

}  // namespace zolvek::system::scene::messenger
