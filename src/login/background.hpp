#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::register_ {

class RegisterBackgroundCanvas : public BaseCanvas {};

}  // namespace zolvek::ui::register_

namespace zolvek::controller {

// Lies behind the loading screens and the log-in pages, so what leads from one to the other is calm.
class RegisterBackGroundUIController
    : public ui::controller::UIController<RegisterBackGroundUIController,
                                          ui::register_::RegisterBackgroundCanvas> {
 public:
  void BuildUi() override { engine::LogInfo("BUILD BANK"); }
  void CloseAction() {}
};

system::scene::TypedScene& AuthenticationBackgroundScene();
void BuildAuthenticationBackgroundScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
