/*
 * Declares the view and the controller for making an account. The view keeps the two choices in a
 * RegisterSignInInfo beside the check boxes, and its Toggle methods carry a box's state into it;
 * the typed text has no such record and is read from the fields when asked for. The controller
 * checks and fires events, and offers the input to whoever listens.
 */
#pragma once
#include "engine/controls/toggle.hpp"
#include "engine/names.hpp"
#include "networking/auth/credentials.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/form_page.hpp"
#include "system/screens/popups.hpp"
#include "ui/shared/fields/inputfield_option.hpp"

namespace zolvek::ui::register_ {

struct RegisterSignInInfo {
  // Both are false by default, so an info made with {} accepts nothing on the player's behalf.
  bool AcceptTCU = false, AcceptSpecialOffer = false;  // the first: the terms of use
};

class RegisterSignIn final : public FormPage {
 public:
  // set in the scene
  engine::Ref<engine::Toggle> _toggleTcu, _toggleSpecialOffer;
  engine::Ref<engine::InputField> _nicknameField, _passwordField, _mailField;
  engine::Ref<optionInfos::InputfieldsValidator> _inputValidator;

  const std::string& Nickname() const { return _nicknameField->GetText(); }
  const std::string& Password() const { return _passwordField->GetText(); }
  const std::string& Mail() const { return _mailField->GetText(); }
  // Answers from the record and not from the box. The two agree as long as each change of the box
  // reaches ToggleTCUAccept.
  bool IsTcuAccepted() const { return _registerSignInInfo.AcceptTCU; }
  bool DoesWantSpecialOffers() const { return _registerSignInInfo.AcceptSpecialOffer; }

  void Build(RegisterSignInInfo info);
  void ToggleTCUAccept() { _registerSignInInfo.AcceptTCU = _toggleTcu->IsOn(); }
  void ToggleSpecialOffer() { _registerSignInInfo.AcceptSpecialOffer = _toggleSpecialOffer->IsOn(); }
  bool IsValidToRegister();  // tells the player what is wrong

 private:
  RegisterSignInInfo _registerSignInInfo;
};

}  // namespace zolvek::ui::register_

namespace zolvek::controller {

// For a new account with a nickname, a password and a mail address.
class RegisterSignInUIController
    : public ui::controller::UIController<RegisterSignInUIController, ui::register_::RegisterSignIn> {
 public:
  engine::Ref<engine::Button> _googleButton, _iosButton;  // set in the scene

  engine::Event<> OnCloseButtonClick;
  engine::Event<> OnRegisterButtonClick;  // once all is filled in as it should be
  // Fired straight from the clicks; the checks belong to ClicOnRegister.
  engine::Event<> OnRegisterWithFacebookButtonClick, OnRegisterWithGoogleButtonClick,
      OnRegisterWithIOSGameCenterButtonClick;

  // Filled by position, nickname, password, then mail, so it depends on the order of the members
  // in Credentials.
  Credentials GetCredentials() const { return {View().Nickname(), View().Password(), View().Mail()}; }
  bool DoesWantOffersByMail() const { return View().DoesWantSpecialOffers(); }

  void ClicOnRegister();
  void ClicOnConnectWithFaceBook();
  void ClicOnConnectWithGoogle();
  void ClicOnConnectWithIOSGameCenter();
  void InternalCloseButtonClick() { OnCloseButtonClick(); }
  void ToggleTCUAccept(bool) { View().ToggleTCUAccept(); }
  void ToggleSpecialOffer(bool);
  void OpenTCU();
  void OpenPopupApprove(ui::popup::approve::InfosPopupApprove infos) {
    ui::popup::ShowApprove(std::move(infos));
  }

  // Building the page again clears both choices, while the text in the fields stays as it is.
  void BuildUi() override { View().Build({}); }
  void Open() override;
};

using RegisterSignInInputFields = ui::optionInfos::InputFieldsOf<RegisterSignInUIController>;

system::scene::TypedScene& RegisterPageScene();
void BuildRegisterPageScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
