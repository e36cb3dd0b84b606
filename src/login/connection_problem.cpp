/*
 * Shows a page that says the connection is lost and offers one button to try again. The page opens
 * itself at the start and turns the reconnection service off, so nothing but the button leads on.
 * Retry then hands over to ReturnToLogin.
 */
#include "login/connection_problem.hpp"

#include "networking/gateway/i_reconnection_service.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/add_screen.hpp"
#include "system/sounds/click.hpp"
#include "ui/shared/sky_and_name.hpp"

namespace zolvek::controller {

using namespace AshvarKradel::Networking;

// It is alone in its context, so nobody else would open it.
void ConnectionProblemUIController::OnStart() {
  // The base class starts first, so that Open works on a screen that is set up.
  UIController::OnStart();
  system::Get<gateway::IReconnectionService>()->SetIsActivated(false);
  Open();
}

void ConnectionProblemUIController::Retry() {
  system::sounds::PlayClick();
  gateway::ReturnToLogin();
}

system::scene::TypedScene& ConnectionProblemScene() {
  return system::scene::SceneAt("login/connection problem");
}

void BuildConnectionProblemScene(engine::SceneBuilder& scene) {
  using Controller = ConnectionProblemUIController;
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, ConnectionProblemScene());
  ui::register_::AddSkyAndName(canvas);
  skin::Form form = view->AddForm();
  form.AddTitle({"_CONNECTION_LOST", "Connexion perdue"});
  form.AddText({"_CONNECTION_LOST_TEXT", "Le serveur ne répond plus. Vérifie ton réseau, puis réessaie."});
  // The button calls Retry on this scene's controller, the only way out that the page offers.
  form.AddMainButton({"_BTN_RETRY", "Réessayer"})->_clicked.Add(controller, &Controller::Retry);
}

}  // namespace zolvek::controller
