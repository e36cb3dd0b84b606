/*
 * Carries out a transition between screens as a series of messenger requests. The three lists
 * share one loop, RequestForEach, which gets the messenger method to call as a member pointer.
 * Requests go out one scene at a time, in list order.
 */
#include "system/screens/controllers/scene_controller.hpp"

#include "engine/base/log.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"
#include "system/scene/typed_scene.hpp"

namespace zolvek::ui::controller {

void RequestForEach(const Scenes& scenes, SceneMessenger& messenger,
                    void (SceneMessenger::*request)(system::scene::TypedScene&), const char* words) {
  for (system::scene::TypedScene* scene : scenes) {
    if (words) engine::LogInfo(words + scene->Name());
    (messenger.*request)(*scene);
  }
}

void SceneController::ExecuteActions(SceneMessenger& iSceneEvent) const {
  // The order matters for ToShow, which puts the same scene in the build and open lists: it is
  // asked to build, then to display.
  BuildScene(iSceneEvent);
  DisplayScenes(iSceneEvent);
  HideScenes(iSceneEvent);
}

void SceneController::BuildScene(SceneMessenger& iSceneEvent) const {
  RequestForEach(SceneToBuild, iSceneEvent, &SceneMessenger::SendBuildSceneSwitchEvent, "build ");
}

void SceneController::DisplayScenes(SceneMessenger& iSceneEvent) const {
  RequestForEach(SceneToOpen, iSceneEvent, &SceneMessenger::SendDisplaySceneSwitchEvent, "Display ");
}

void SceneController::HideScenes(SceneMessenger& iSceneEvent) const {
  RequestForEach(SceneToClose, iSceneEvent, &SceneMessenger::SendHideSceneSwitchEvent, "Hide ");
}

}  // namespace zolvek::ui::controller
