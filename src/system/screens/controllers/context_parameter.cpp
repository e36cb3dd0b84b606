/*
 * Sends a context's opening requests and tells whether the player is in the main menu. The lister
 * passes each of its lists to RequestForEach with the matching messenger method. The startup
 * parameter picks one of three listers by CurrentContext, and IsInMenu reads that same field, so
 * changing it affects both.
 */
#include "system/screens/controllers/context_parameter.hpp"

#include "engine/base/log.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::controller {

void TypedSceneListerBuildDisplayHide::ExecuteAllAction(SceneMessenger& messenger) const {
  // Building comes before displaying because a scene may be in both lists and should be filled
  // when it opens.
  BuildAllController(_sceneToBuild, messenger);
  DisplayAllController(_sceneToDisplay, messenger);
  HideAllController(_sceneToHide, messenger);
}

void TypedSceneListerBuildDisplayHide::BuildAllController(const Scenes& scenes, SceneMessenger& messenger) {
  RequestForEach(scenes, messenger, &SceneMessenger::SendBuildSceneSwitchEvent, "attempt to build ");
}

void TypedSceneListerBuildDisplayHide::DisplayAllController(const Scenes& scenes, SceneMessenger& messenger) {
  RequestForEach(scenes, messenger, &SceneMessenger::SendDisplaySceneSwitchEvent, "attempt to display ");
}

void TypedSceneListerBuildDisplayHide::HideAllController(const Scenes& scenes, SceneMessenger& messenger) {
  // Null words mean that hide requests are not logged here, unlike the other two.
  RequestForEach(scenes, messenger, &SceneMessenger::SendHideSceneSwitchEvent, nullptr);
}

void TypedSceneListerBuildDisplayHide::DisplayOneAndHideOther(const Scenes& scenes, SceneMessenger& messenger,
                                                              int index) {
  // Every scene gets exactly one request: for index 0 of two scenes, the first is displayed and
  // the second hidden. An index outside the list displays none.
  for (int i = 0; i < int(scenes.size()); ++i) {
    engine::LogInfo((i == index ? "display " : "hide ") + scenes[i]->Name());
    if (i == index)
      messenger.SendDisplaySceneSwitchEvent(*scenes[i]);
    else
      messenger.SendHideSceneSwitchEvent(*scenes[i]);
  }
}

void BaseContextControllerParameter::ExecuteAllAction(SceneMessenger& messenger) {
  _defaultScenesListers.ExecuteAllAction(messenger);
}

void StartupContextControllerParameter::ExecuteAllAction(SceneMessenger& messenger) {
  // The end-of-game cases replace the default lists rather than add to them.
  switch (CurrentContext) {
    case Context::DEFAULT:
      return _defaultScenesListers.ExecuteAllAction(messenger);
    case Context::END_GAME_PREVIEW:
      return _endFightAction.ExecuteAllAction(messenger);
    case Context::END_SURVIVAL_GAME_PREVIEW:
      return _endSurvivalFightAction.ExecuteAllAction(messenger);
  }
}

bool IsInMenu() {
  using Menu = StartupContextControllerParameter;
  auto contexts = system::Get<system::scene::ISceneSwitcherSystem>();
  // All three conditions are needed. After a match the menu's scenes can be current while
  // CurrentContext is END_GAME_PREVIEW, which gives false. While another context loads, the menu
  // may still be the current one, and the last condition gives false then.
  return Parameter<Menu>().CurrentContext == Menu::Context::DEFAULT &&
         contexts->GetCurrentContextScenes() == &system::scene::MainMenuContext() &&
         !contexts->IsLoadingANewContext();
}

}  // namespace zolvek::ui::controller
