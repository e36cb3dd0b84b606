/*
 * Builds the page for logging in with a nickname or mail address and a password, and turns its
 * clicks into events. The controller does not read the fields here: ClicOnLogin plays the sound
 * and fires OnLoginButtonClick, and a listener can then fetch the text through the view.
 * BuildPlayNowPageScene has to store the two store buttons in the view before BuildUi or Open
 * runs, because both methods use them.
 */
#include "login/pages/play_now_page.hpp"

#include "login/pages/outside_buttons.hpp"
#include "system/screens/add_screen.hpp"
#include "system/sounds/click.hpp"
#include "ui/shared/fields/hints.hpp"
#include "ui/shared/sky_and_name.hpp"

namespace zolvek::controller {

void RegisterPlayNowUIController::BuildUi() {
  ui::register_::OfferOwnStore(View()._googleLoginButton, View()._iosGameCenterLoginButton);
}

void RegisterPlayNowUIController::Open() {
  // Chooses between the two overlapping store buttons anew at each opening.
  BuildUi();
  View().Open();
}

// Belongs to the guest button at the bottom of the form; the main button goes to ClicOnLogin.
void RegisterPlayNowUIController::ClicOnPlay() {
  system::sounds::PlayClick();
  OnPlayNowButtonClick();
}

void RegisterPlayNowUIController::ClicOnLogin() {
  system::sounds::PlayClick();
  OnLoginButtonClick();
}

system::scene::TypedScene& PlayNowPageScene() {
  return system::scene::SceneAt("login/play now");
}

void BuildPlayNowPageScene(engine::SceneBuilder& scene) {
  using Controller = RegisterPlayNowUIController;
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, PlayNowPageScene());
  // Kept for CloseMenu. The back button fires OnCloseButtonClick instead, which leaves it to the
  // listener to hide the page.
  controller->_menuCloser = ui::controller::SceneController::ToHide(PlayNowPageScene());
  ui::register_::AddSkyAndName(canvas);
  view->AddBackButton()->_clicked.Add(controller, &Controller::InternalCloseButtonClick);

  skin::Form form = view->AddForm();
  form.AddTitle({"_LOGIN_TITLE", "Connexion"});
  view->_nicknameField = form.AddField(ui::optionInfos::kNicknameOrMailHint).input;
  view->_passwordField = form.AddField(ui::optionInfos::kPasswordHint, true).input;
  form.AddMainButton({"_LOG_IN", "Se connecter"})->_clicked.Add(controller, &Controller::ClicOnLogin);

  auto outside = ui::register_::AddOutsideButtons(form, {controller, &Controller::ClicOnGoogle},
                                                  {controller, &Controller::ClicOnIOSGameCenter},
                                                  {controller, &Controller::ClicOnFaceBook});
  view->_googleLoginButton = outside.google;
  view->_iosGameCenterLoginButton = outside.gameCenter;
  form.AddButton(form.Line(), {"_PLAY_AS_GUEST", "Jouer sans compte"})
      ->_clicked.Add(controller, &Controller::ClicOnPlay);
}

}  // namespace zolvek::controller
