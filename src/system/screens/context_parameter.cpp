/*
 * Turns lists of scenes into build, display and hide requests on a messenger. A lister holds the
 * three lists a context begins with and sends them in a fixed order. The parameter classes choose
 * the lister: the base uses the default one, while the startup parameter goes by CurrentContext.
 */
#include "system/screens/context_parameter.hpp"

#include "engine/base/log.hpp"
#include "system/scene/scene_messenger.hpp"
#include "system/scene/typed_scene.hpp"

namespace zolvek::ui::controller {

using system::scene::TypedScene;
using system::scene::messenger::ISceneSwitchEventMessenger;

void TypedSceneListerBuildDisplayHide::ExecuteAllAction(Messenger& messenger) const {
  // A scene in both the build and display lists is asked to build first, so that it is filled
  // before it is shown. Hide requests go out last, so a scene that is also in the hide list gets
  // its hide request after the others.
  BuildAllController(_sceneToBuild, messenger);
  DisplayAllController(_sceneToDisplay, messenger);
  HideAllController(_sceneToHide, messenger);
}

void TypedSceneListerBuildDisplayHide::BuildAllController(const Scenes& scenes, Messenger& messenger) {
  for (TypedScene* scene : scenes) {
    engine::LogInfo("attempt to build " + scene->Name());
    messenger.SendBuildSceneSwitchEvent(*scene);
  }
}

void TypedSceneListerBuildDisplayHide::DisplayAllController(const Scenes& scenes, Messenger& messenger) {
  for (TypedScene* scene : scenes) {
    engine::LogInfo("attempt to display " + scene->Name());
    messenger.SendDisplaySceneSwitchEvent(*scene);
  }
}

void TypedSceneListerBuildDisplayHide::HideAllController(const Scenes& scenes, Messenger& messenger) {
  for (TypedScene* scene : scenes) messenger.SendHideSceneSwitchEvent(*scene);
}

void TypedSceneListerBuildDisplayHide::DisplayOneAndHideOther(const Scenes& scenes, Messenger& messenger,
                                                              int index) {
  // With three scenes and index 1, the first is hidden, the second displayed and the third hidden.
  // An index that matches no position, such as -1, hides them all.
  for (int i = 0; i < int(scenes.size()); ++i) {
    engine::LogInfo((i == index ? "display " : "hide ") + scenes[i]->Name());
    if (i == index)
      messenger.SendDisplaySceneSwitchEvent(*scenes[i]);
    else
      messenger.SendHideSceneSwitchEvent(*scenes[i]);
  }
}

void BaseContextControllerParameter::ExecuteAllAction(ISceneSwitchEventMessenger& messenger) {
  _defaultScenesListers.ExecuteAllAction(messenger);
}

void StartupContextControllerParameter::ExecuteAllAction(ISceneSwitchEventMessenger& messenger) {
  // The value is read but not reset, so the same lister is used again until someone writes another
  // context.
  switch (CurrentContext) {
    case Context::DEFAULT:
      return _defaultScenesListers.ExecuteAllAction(messenger);
    case Context::END_GAME_PREVIEW:
      return _endFightAction.ExecuteAllAction(messenger);
    case Context::END_SURVIVAL_GAME_PREVIEW:
      return _endSurvivalFightAction.ExecuteAllAction(messenger);
  }
}

}  // namespace zolvek::ui::controller
