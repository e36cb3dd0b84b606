/*
 * Builds the page for a new account and lets a registration through when the fields and the terms
 * are in order. ClicOnRegister has the validator check the fields, then looks at the terms, and
 * then fires OnRegisterButtonClick, which carries no data: a listener asks for GetCredentials and
 * DoesWantOffersByMail. The check boxes report their changes to the controller, which has the view
 * copy their state into a record, and it is this record that answers for the player's choices.
 */
#include "login/pages/register_page.hpp"

#include "engine/platform/platform.hpp"
#include "login/pages/outside_buttons.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/screens/add_screen.hpp"
#include "system/sounds/click.hpp"
#include "ui/shared/fields/hints.hpp"
#include "ui/shared/sky_and_name.hpp"

namespace zolvek::ui::register_ {

// Sets the record and the boxes together, or IsTcuAccepted could answer for a box that shows
// something else. BuildUi passes {}, so both start as false and the player has to tick the terms.
void RegisterSignIn::Build(RegisterSignInInfo info) {
  _registerSignInInfo = info;
  _toggleTcu->SetOnSilently(info.AcceptTCU);
  _toggleSpecialOffer->SetOnSilently(info.AcceptSpecialOffer);
}

bool RegisterSignIn::IsValidToRegister() {
  // The flag read below is the outcome of a check, so the check runs anew first; text changed
  // since the last one would otherwise be judged by an old result.
  _inputValidator->ValidateInputfields();
  return _inputValidator->IsAllInputfieldsValid;
}

}  // namespace zolvek::ui::register_

namespace zolvek::controller {

void RegisterSignInUIController::Open() {
  ui::register_::OfferOwnStore(_googleButton, _iosButton);
  View().Open();
}

void RegisterSignInUIController::ClicOnRegister() {
  system::sounds::PlayClick();
  // The fields come before the terms. With a bad mail address and the terms unticked, the click
  // ends here, and the terms are not mentioned until the fields are right.
  if (!View().IsValidToRegister()) return;
  if (!View().IsTcuAccepted()) return ui::popup::Tell({"_INSCR_ER_CGU", "You must validate the CGU"});
  OnRegisterButtonClick();
}

void RegisterSignInUIController::ClicOnConnectWithFaceBook() {
  engine::LogInfo("Clic on connect with facebook !");
  OnRegisterWithFacebookButtonClick();
}

void RegisterSignInUIController::ClicOnConnectWithGoogle() {
  engine::LogInfo("Clic on connect with google !");
  OnRegisterWithGoogleButtonClick();
}

void RegisterSignInUIController::ClicOnConnectWithIOSGameCenter() {
  engine::LogInfo("Clic on connect with IOS GameCenter!");
  OnRegisterWithIOSGameCenterButtonClick();
}

// The view reads the new state from the box and not from the argument, so the box has to have
// changed before _changed fires.
void RegisterSignInUIController::ToggleSpecialOffer(bool) {
  engine::LogInfo("Toggle Special Offer !");
  View().ToggleSpecialOffer();
}

void RegisterSignInUIController::OpenTCU() {
  const ConfigSite& site = system::Get<GameProfileSetup>()->Profile();
  // The two parts are joined as they are, so url_root_website has to end in a slash.
  engine::Platform::Current().OpenAddress(site.url_root_website + "policies/tos_fr.pdf");
}

system::scene::TypedScene& RegisterPageScene() {
  return system::scene::SceneAt("login/register");
}

using Controller = RegisterSignInUIController;

static void AddFields(skin::Form& form, Controller* controller, ui::register_::RegisterSignIn* view) {
  using namespace ui::optionInfos;
  // The validator has to come first: each Check ties a rule to a field and gives back the input
  // that the view keeps. A field added without Check would not count in IsValidToRegister.
  InputfieldsValidator* validator = AddValidator<RegisterSignInInputFields>(controller);
  view->_inputValidator = validator;
  view->_nicknameField = validator->Check<InputfieldUsernameOption>(form.AddField(kNicknameHint));
  view->_nicknameField->_mostLetters = kLongestNickname;
  view->_passwordField = validator->Check<InputfieldPasswordOption>(form.AddField(kPasswordHint, true));
  view->_mailField = validator->Check<InputfieldEmailOption>(form.AddField(kMailHint));
}

static void AddChoices(skin::Form& form, Controller* controller, ui::register_::RegisterSignIn* view) {
  auto [terms, read] = form.SplitLine(220);
  // No starting state is given here, since BuildUi sets both boxes through the view's Build.
  view->_toggleTcu = form.AddCheckBox(terms, {"_ACCEPT_TERMS", "J’accepte les conditions d’utilisation"});
  view->_toggleTcu->_changed.Add(controller, &Controller::ToggleTCUAccept);
  form.AddButton(read, {"_READ_TERMS", "Lire"})->_clicked.Add(controller, &Controller::OpenTCU);

  view->_toggleSpecialOffer =
      form.AddCheckBox(form.Line(72), {"_ACCEPT_OFFERS", "Je veux recevoir les offres par e-mail"});
  view->_toggleSpecialOffer->_changed.Add(controller, &Controller::ToggleSpecialOffer);
}

void BuildRegisterPageScene(engine::SceneBuilder& scene) {
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, RegisterPageScene());
  ui::register_::AddSkyAndName(canvas);
  view->AddBackButton()->_clicked.Add(controller, &Controller::InternalCloseButtonClick);

  skin::Form form = view->AddForm();
  form.AddTitle({"_REGISTER_TITLE", "Nouveau compte"});
  AddFields(form, controller, view);
  AddChoices(form, controller, view);
  form.AddMainButton({"_REGISTER", "Créer mon compte"})
      ->_clicked.Add(controller, &Controller::ClicOnRegister);

  auto outside = ui::register_::AddOutsideButtons(form, {controller, &Controller::ClicOnConnectWithGoogle},
                                                  {controller, &Controller::ClicOnConnectWithIOSGameCenter},
                                                  {controller, &Controller::ClicOnConnectWithFaceBook});
  // Open hands both to OfferOwnStore, so they have to be set before the page is first opened.
  controller->_googleButton = outside.google;
  controller->_iosButton = outside.gameCenter;
}

}  // namespace zolvek::controller
