#include "menu/plain/plain_menu.hpp"

#include "data/player/local_player_account_service.hpp"
#include "menu/startup_context_controller.hpp"
#include "networking/auth/i_authentication_service.hpp"
#include "skin/blocks/gauge.hpp"
#include "skin/look.hpp"
#include "skin/symbols.hpp"
#include "skin/type.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/popups.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"

void zolvek::ui::mainmenu::PlainMenuCanvas::Build(const AshvarKradel::Player::LocalPlayer& player) {
  _avatar->SetPlayer(player.Id);
  _nickname->SetText(player.Nickname);
  _level->ChangeDynamicKeyAndLoad("_PLAYER_LEVEL", "Niveau {0}", {std::to_string(player.Level)});
  _keys->SetText(std::to_string(player.Energy) + "/" + std::to_string(player.EnergyMax));
  _soft->SetText(std::to_string(player.SoftCurrency()));
  _hard->SetText(std::to_string(player.HardCurrency()));
}

namespace zolvek::controller {

using Controller = PlainMenuUIController;
using FormType = ui::form::InfosGenericForm::FormType;

static constexpr int32_t kChangeUsernameCost = 100;  // in Vorn; the servers name none

void PlainMenuUIController::BuildUi() {
  View().Build(system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->Player);
}

void PlainMenuUIController::Show(system::scene::TypedScene& page) {
  system::sounds::PlayClick();
  ui::controller::SceneController::ToShow(page).ExecuteActions(*_sceneSwitchEventMessenger);
}

void PlainMenuUIController::OpenGenericForm(ui::form::InfosGenericForm infos) {
  _genericFormSceneParameter->Infos = infos;
  Show(GenericFormScene());
}

void PlainMenuUIController::AskToDisconnect() {
  system::sounds::PlayClick();
  ui::popup::Ask({"_LOG_OUT_QUESTION", "Veux-tu vraiment te déconnecter ?"}, {this, &Controller::Disconnect});
}

void PlainMenuUIController::Disconnect() {
  system::Get<AshvarKradel::Networking::Authentication::IAuthenticationService>()->Desauthenticate();
  system::Get<StartupContextController>()->ReturnToRegisterMenu();
}

static void AddPlayer(engine::Parent canvas, ui::mainmenu::PlainMenuCanvas* view) {
  view->_keys = skin::MakeCurrencyPill(canvas, {388, 44, 204, 0, engine::Right}, symbol::Key).amount;
  view->_soft = skin::MakeCurrencyPill(canvas, {608, 44, 228, 0, engine::Right}, symbol::Coin).amount;
  view->_hard = skin::MakeCurrencyPill(canvas, {852, 44, 196, 0, engine::Right}, symbol::Vorn).amount;

  view->_avatar = engine::Make<skin::Avatar>(canvas, {410, 270, 260, 260, engine::Center});
  view->_avatar->SetBrass(true);
  view->_nickname =
      skin::Label(canvas, {32, 560, 1016, 90, engine::Center}, type::League, {}, skin::Align::Center);
  view->_nickname->SetPlain(true);
  skin::Shape* level = skin::Surface(canvas, {420, 666, 240, 64, engine::Center}, look::Well);
  view->_level = DynamicText(skin::Label(level, {16, 0, -16, 0}, type::Chip, {}, skin::Align::Center));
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
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, PlainMenuScene());
  controller->_genericFormSceneParameter =
      &engine::AssetLibrary::Current().Shared<ui::controller::GenericFormServerSceneParameter>();
  skin::Surface(canvas, {}, look::HomeSky);
  AddPlayer(canvas, view);
  AddAccountButtons(view->AddForm(), controller);
}

}  // namespace zolvek::controller
