#pragma once
#include "skin/controls/form.hpp"
#include "system/names.hpp"

// The servers have no call that takes these changes, so the forms check what was typed and never claim that
// anything has changed.
namespace zolvek::ui::form {

class PseudoChangeForm : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::InputField> _newPseudoInputField;
  engine::Ref<TextParser> _contentTextParser, _buttonTextParser;

  void Build(int32_t cost, bool hasAlreadyChanged);
  void CheckNewPseudoValidity();
};

class PasswordChangeForm : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::InputField> _oldPasswordInputField, _newPasswordInputField,
      _newPasswordConfirmInputField;

  void ChangePassword();
};

class EmailChangeForm : public engine::Component {
 public:
  engine::Ref<engine::InputField> _passwordInputField, _newEmailInputField;  // set in the scene

  void ChangeEmail();
};

PseudoChangeForm* MakePseudoChangeForm(skin::Form form);
PasswordChangeForm* MakePasswordChangeForm(skin::Form form);
EmailChangeForm* MakeEmailChangeForm(skin::Form form);

}  // namespace zolvek::ui::form

class MailChangeForm : public engine::Component {};
