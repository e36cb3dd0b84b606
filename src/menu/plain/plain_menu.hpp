#pragma once
#include "contracts/menu/scenes.hpp"
#include "system/screens/ui_controller.hpp"

namespace engine {
class SceneBuilder;
}

namespace zolvek::controller {

// Leads to the pages about the player's account.
class PlainMenuUIController : public ui::controller::UIController<PlainMenuUIController> {
 public:
  void OpenAccountPage();
  void OpenGenericForm(ui::form::InfosGenericForm infos);
  void AskToDisconnect();

 private:
  void Disconnect();
};

void BuildPlainMenuScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
