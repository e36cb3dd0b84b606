#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/form_page.hpp"

namespace zolvek::controller {

// Where the client goes when the servers have stopped answering. It leads back to the log-in when the player
// says so.
class ConnectionProblemUIController
    : public ui::controller::UIController<ConnectionProblemUIController, ui::FormPage> {
 public:
  void OnStart() override;
  void Retry();
};

system::scene::TypedScene& ConnectionProblemScene();
void BuildConnectionProblemScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
