/*
 * Declares the view with the two fields and the two store buttons, and the controller that turns
 * clicks into events. A listener to OnLoginButtonClick can read the input through
 * RegisterPlayNowCanvas() and answer with CloseMenu or OpenPopupApprove. The view keeps no record
 * of the input, so what a listener gets is the text in the fields at that moment.
 */
#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/form_page.hpp"
#include "system/screens/popups.hpp"
#include "ui/shared/fields/input_fields.hpp"

namespace zolvek::ui::register_::play {

class RegisterPlayNowCanvas final : public FormPage {
 public:
  // set in the scene
  engine::Ref<engine::InputField> _nicknameField, _passwordField;
  engine::Ref<engine::Button> _iosGameCenterLoginButton, _googleLoginButton;

  // Nickname and Password return references, so take a copy before waiting for anything during
  // which the player may type on.
  const std::string& Nickname() const { return _nicknameField->GetText(); }
  const std::string& Password() const { return _passwordField->GetText(); }
};

}  // namespace zolvek::ui::register_::play

namespace zolvek::controller {

// For players who have an account. What they type goes to the server unchecked.
class RegisterPlayNowUIController
    : public ui::controller::UIController<RegisterPlayNowUIController,
                                          ui::register_::play::RegisterPlayNowCanvas> {
 public:
  ui::controller::SceneController _menuCloser;  // set in the scene

  engine::Event<> OnCloseButtonClick, OnPlayNowButtonClick, OnLoginButtonClick;
  engine::Event<> OnConnectFacebookButonClick, OnConnectGoogleButonClick, OnConnectIOSGameCenterButonClick;

  // Inside this class the plain name RegisterPlayNowCanvas means this method and not the view's
  // class, so the type is written as ViewType.
  const ViewType& RegisterPlayNowCanvas() const { return View(); }

  void ClicOnPlay();
  void ClicOnLogin();
  void ClicOnFaceBook() { OnConnectFacebookButonClick(); }
  void ClicOnGoogle() { OnConnectGoogleButonClick(); }
  void ClicOnIOSGameCenter() { OnConnectIOSGameCenterButonClick(); }
  void InternalCloseButtonClick() { OnCloseButtonClick(); }
  // Dereferences the messenger, which therefore has to be set before the page can be closed this
  // way.
  void CloseMenu() { _menuCloser.ExecuteActions(*_sceneSwitchEventMessenger); }
  void OpenPopupApprove(ui::popup::approve::InfosPopupApprove infos) {
    ui::popup::ShowApprove(std::move(infos));
  }

  void BuildUi() override;
  void Open() override;
};

using RegisterPlayNowInputFields = ui::optionInfos::InputFieldsOf<RegisterPlayNowUIController>;

system::scene::TypedScene& PlayNowPageScene();
void BuildPlayNowPageScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
