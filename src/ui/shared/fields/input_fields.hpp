#pragma once
#include "engine/object/component.hpp"
#include "system/screens/infos_popup_approve.hpp"

namespace zolvek::ui::optionInfos {

// Tells the player what is wrong with what they have typed.
class InputFields : public engine::Component {
 public:
  using Infos = popup::approve::InfosPopupApprove;

  static Infos SetWrongCurrentPasswordPopupInfo();
  static Infos SetNewPasswordInvalidPopupInfo();
  static Infos SetNewPasswordAndConfirmationPasswordDifferentsPopupInfo();
  static Infos SetInvalidEmailPopupInfo();
  static Infos SetInvalidPseudoLenghtPopupInfo();

  void OpenActualPasswordIncorectPopup() { Open(SetWrongCurrentPasswordPopupInfo()); }
  void OpenNewPasswordInvalidPopup() { Open(SetNewPasswordInvalidPopupInfo()); }
  void OpenNewPasswordAndConfirmationPasswordDifferentsPopup() {
    Open(SetNewPasswordAndConfirmationPasswordDifferentsPopupInfo());
  }
  void OpenInvalidEmailPopup() { Open(SetInvalidEmailPopupInfo()); }
  void OpenInvaliedPseudoLenghtPopup() { Open(SetInvalidPseudoLenghtPopupInfo()); }

 protected:
  virtual void Open(Infos infos) = 0;
};

// Those of one page, whose controller opens the popup.
template <class Controller>
class InputFieldsOf final : public InputFields {
 public:
  engine::Ref<Controller> _controller;  // set in the scene

 private:
  void Open(Infos infos) override { _controller->OpenPopupApprove(std::move(infos)); }
};

// A message with one button, which closes it.
InputFields::Infos MessageWithOk(ServerKey message);

}  // namespace zolvek::ui::optionInfos
