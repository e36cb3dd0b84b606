#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::controller {

// The felt under all of the menu.
class BackGroundUIController : public ui::controller::UIController<BackGroundUIController> {};

void BuildMenuBackgroundScene(engine::SceneBuilder& scene);
void BuildStartupScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
