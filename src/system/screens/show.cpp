#include "system/screens/show.hpp"

#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"

namespace zolvek::ui {

void ShowScene(system::scene::TypedScene& scene) {
  Run(controller::SceneController::ToShow(scene));
}

void HideScene(system::scene::TypedScene& scene) {
  Run(controller::SceneController::ToHide(scene));
}

void Run(const controller::SceneController& opener) {
  opener.ExecuteActions(*system::Get<controller::SceneMessenger>());
}

}  // namespace zolvek::ui
