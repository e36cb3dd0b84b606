#include "system/screens/scene_controller.hpp"

#include "engine/base/log.hpp"
#include "system/scene/scene_messenger.hpp"
#include "system/scene/typed_scene.hpp"

namespace zolvek::ui::controller {

using system::scene::TypedScene;
using system::scene::messenger::ISceneSwitchEventMessenger;

void SceneController::ExecuteActions(ISceneSwitchEventMessenger& iSceneEvent) const {
  BuildScene(iSceneEvent);
  DisplayScenes(iSceneEvent);
  HideScenes(iSceneEvent);
}

void SceneController::BuildScene(ISceneSwitchEventMessenger& iSceneEvent) const {
  for (TypedScene* scene : SceneToBuild) {
    engine::LogInfo("build " + scene->Name());
    iSceneEvent.SendBuildSceneSwitchEvent(*scene);
  }
}

void SceneController::DisplayScenes(ISceneSwitchEventMessenger& iSceneEvent) const {
  for (TypedScene* scene : SceneToOpen) {
    engine::LogInfo("Display " + scene->Name());
    iSceneEvent.SendDisplaySceneSwitchEvent(*scene);
  }
}

void SceneController::HideScenes(ISceneSwitchEventMessenger& iSceneEvent) const {
  for (TypedScene* scene : SceneToClose) {
    engine::LogInfo("Hide " + scene->Name());
    iSceneEvent.SendHideSceneSwitchEvent(*scene);
  }
}

}  // namespace zolvek::ui::controller
