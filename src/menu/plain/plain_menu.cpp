#include "menu/plain/plain_menu.hpp"

#include "menu/startup/startup_context_controller.hpp"
#include "networking/auth/i_authentication_service.hpp"
#include "skin/controls/form.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::controller {

using Controller = PlainMenuUIController;
using FormType = ui::form::InfosGenericForm::FormType;

static constexpr int32_t kChangeUsernameCost = 100;  // in Vorn; the servers name none

void PlainMenuUIController::OpenAccountPage() {
  system::sounds::PlayClick();
  ui::ShowScene(AccountPageScene());
}

void PlainMenuUIController::OpenGenericForm(ui::form::InfosGenericForm infos) {
  system::sounds::PlayClick();
  ui::Parameter<ui::controller::GenericFormServerSceneParameter>().Infos = infos;
  ui::ShowScene(GenericFormScene());
}

void PlainMenuUIController::AskToDisconnect() {
  system::sounds::PlayClick();
  ui::popup::Ask({"_LOG_OUT_QUESTION", "Veux-tu vraiment te déconnecter ?"}, {this, &Controller::Disconnect});
}

void PlainMenuUIController::Disconnect() {
  system::Get<AshvarKradel::Networking::Authentication::IAuthenticationService>()->Desauthenticate();
  system::Get<StartupContextController>()->ReturnToRegisterMenu();
}

static void AddAccountButtons(skin::Form form, Controller* controller) {
  auto opens = [&](skin::PushButton button, FormType type) {
    button->_clicked.Add(controller, [controller, type] {
      controller->OpenGenericForm({type, kChangeUsernameCost});
    });
  };
  form.AddTitle({"_MY_ACCOUNT", "Mon compte"});
  form.AddMainButton({"_LINK_ACCOUNT", "Lier mon compte"})
      ->_clicked.Add(controller, &Controller::OpenAccountPage);
  auto [first, second] = form.SplitLine();
  opens(form.AddButton(first, {"_MY_NICKNAME", "Pseudo"}, symbol::Edit), FormType::USERNAME_CHANGE);
  opens(form.AddButton(second, {"_MY_PASSWORD", "Mot de passe"}, symbol::Locked), FormType::PASSWORD_CHANGE);
  auto [third, fourth] = form.SplitLine();
  opens(form.AddButton(third, {"_MY_MAIL", "E-mail"}, symbol::Mail), FormType::MAIL_CHANGE);
  form.AddButton(fourth, {"_LOG_OUT", "Déconnexion"}, 0, skin::Kind::Red)
      ->_clicked.Add(controller, &Controller::AskToDisconnect);
}

void BuildPlainMenuScene(engine::SceneBuilder& scene) {
  auto page = ui::AddInnerPage<Controller>(scene, OptionsScene(), {"_HOME_SETTINGS", "Réglages"});
  AddAccountButtons(skin::Form(engine::Group(page.body, {0, 0, 0, -200})), page.controller);
}

}  // namespace zolvek::controller
