/*
 * Builds the forms for a new nickname, password or mail address and checks what was typed in them.
 * Each maker adds its component to the form's panel, stores the fields in it and connects the main
 * button to its check. A check shows one popup, either for the first rule broken or, if none is,
 * the message that the change cannot be made here.
 */
#include "menu/forms/change_forms.hpp"

#include "engine/base/unicode.hpp"
#include "system/screens/popups.hpp"
#include "system/text/text_parser.hpp"
#include "ui/shared/fields/hints.hpp"
#include "ui/shared/fields/inputfield_option.hpp"

namespace zolvek::ui::form {

using namespace optionInfos;
using popup::ShowApprove;

// Measured with CountLetters, not size(), which would count the two UTF-8 bytes of "é" separately.
static constexpr int kShortestNewPassword = 6;

static void TellThatItStays() {
  ShowApprove(MessageWithOk({"_CHANGE_IMPOSSIBLE", "Cela ne peut pas être changé ici."}));
}

// ---- the nickname

void PseudoChangeForm::Build(int32_t cost, bool hasAlreadyChanged) {
  std::string price = std::to_string(cost);
  // The price fills {0}: a cost of 500 reads "500 [vorn]". It is named here even when the first
  // change is still free.
  _contentTextParser->ChangeDynamicKeyAndLoad(
      "_CHANGE_PSEUDO_TEXT", "Le premier changement est offert. Les suivants coûtent {0} [vorn]", {price});
  if (hasAlreadyChanged)
    _buttonTextParser->ChangeDynamicKeyAndLoad("_CHANGE_PSEUDO_BUY", "Changer pour {0} [vorn]", {price});
  else
    _buttonTextParser->ChangeDynamicKeyAndLoad("_CHANGE_PSEUDO_FREE", "Changer gratuitement");
  // Shown only once both texts are in place.
  Owner()->SetActive(true);
}

void PseudoChangeForm::CheckNewPseudoValidity() {
  // Checks only the lower limit; the upper one is set on the field as _mostLetters.
  if (engine::CountLetters(_newPseudoInputField->GetText()) < kShortestNickname)
    ShowApprove(InputFields::SetInvalidPseudoLenghtPopupInfo());
  else
    TellThatItStays();
}

PseudoChangeForm* MakePseudoChangeForm(skin::Form form) {
  auto* change = form.Panel()->Add<PseudoChangeForm>();
  form.AddTitle({"_CHANGE_PSEUDO", "Changer de pseudo"});
  change->_contentTextParser = DynamicText(form.AddText());
  change->_newPseudoInputField = form.AddField({"_FIELD_NEW_NICKNAME", "Nouveau pseudo"}).input;
  change->_newPseudoInputField->_mostLetters = kLongestNickname;
  skin::PushButton button = form.AddMainButton();
  // The button is made without words because they depend on the price and on an earlier change,
  // known only in Build.
  change->_buttonTextParser = DynamicText(button.text);
  button->_clicked.Add(change, &PseudoChangeForm::CheckNewPseudoValidity);
  return change;
}

// ---- the password

void PasswordChangeForm::ChangePassword() {
  // The order decides which message appears. With a current password entered, "abc12" has 5
  // letters and is refused as too short, while "abc123" has 6 and goes on to the comparison with
  // the confirmation.
  const std::string& password = _newPasswordInputField->GetText();
  if (_oldPasswordInputField->GetText().empty())
    ShowApprove(InputFields::SetWrongCurrentPasswordPopupInfo());
  else if (engine::CountLetters(password) < kShortestNewPassword)
    ShowApprove(InputFields::SetNewPasswordInvalidPopupInfo());
  else if (password != _newPasswordConfirmInputField->GetText())
    ShowApprove(InputFields::SetNewPasswordAndConfirmationPasswordDifferentsPopupInfo());
  else
    TellThatItStays();
}

PasswordChangeForm* MakePasswordChangeForm(skin::Form form) {
  auto* change = form.Panel()->Add<PasswordChangeForm>();
  form.AddTitle({"_CHANGE_PASSWORD", "Changer de mot de passe"});
  change->_oldPasswordInputField = form.AddField({"_FIELD_OLD_PASSWORD", "Mot de passe actuel"}, true).input;
  change->_newPasswordInputField = form.AddField({"_FIELD_NEW_PASSWORD", "Nouveau mot de passe"}, true).input;
  // Kept apart from the new password so that ChangePassword can compare the two.
  change->_newPasswordConfirmInputField =
      form.AddField({"_FIELD_CONFIRM_PASSWORD", "Le même, encore une fois"}, true).input;
  form.AddMainButton({"_VALIDATE", "Valider"})->_clicked.Add(change, &PasswordChangeForm::ChangePassword);
  return change;
}

// ---- the mail address

void EmailChangeForm::ChangeEmail() {
  // The password is looked at first, so with both fields empty only its popup appears. Both fields
  // are tested just for being empty.
  if (_passwordInputField->GetText().empty())
    ShowApprove(InputFields::SetWrongCurrentPasswordPopupInfo());
  else if (_newEmailInputField->GetText().empty())
    ShowApprove(InputFields::SetInvalidEmailPopupInfo());
  else
    TellThatItStays();
}

EmailChangeForm* MakeEmailChangeForm(skin::Form form) {
  auto* change = form.Panel()->Add<EmailChangeForm>();
  form.AddTitle({"_CHANGE_MAIL", "Changer d’adresse e-mail"});
  change->_passwordInputField = form.AddField(kPasswordHint, true).input;
  change->_newEmailInputField = form.AddField({"_FIELD_NEW_MAIL", "Nouvelle adresse e-mail"}).input;
  form.AddMainButton({"_VALIDATE", "Valider"})->_clicked.Add(change, &EmailChangeForm::ChangeEmail);
  return change;
}

}  // namespace zolvek::ui::form
