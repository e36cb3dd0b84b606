#include "ui/shared/fields/input_fields.hpp"

namespace zolvek::ui::optionInfos {

InputFields::Infos MessageWithOk(ServerKey message) {
  InputFields::Infos infos{std::move(message)};
  infos.AddOkButton().ApproveButton->ContentButton = {"_OK", "Ok"};
  return infos;
}

InputFields::Infos InputFields::SetWrongCurrentPasswordPopupInfo() {
  return MessageWithOk({"_ERROR_CORESPONDANCE_PASSWORD", "Tu n'as pas saisi le bon mot de passe"});
}

InputFields::Infos InputFields::SetNewPasswordInvalidPopupInfo() {
  return MessageWithOk({"_INSCR_ER_PASS", "Tu dois choisir un mot de passe valide."});
}

InputFields::Infos InputFields::SetNewPasswordAndConfirmationPasswordDifferentsPopupInfo() {
  return MessageWithOk(
      {"_INSCR_ER_PASS_MISMATCH", "Ton mot de passe et sa confirmation ne correspondent pas."});
}

InputFields::Infos InputFields::SetInvalidEmailPopupInfo() {
  return MessageWithOk({"_INSCR_ER_EMAIL", "Ton adresse e-mail est invalide."});
}

InputFields::Infos InputFields::SetInvalidPseudoLenghtPopupInfo() {
  return MessageWithOk(
      {"_INSCR_ER_PSEUDO", "Pour être valide ton pseudo doit contenir entre 2 et 20 caractères."});
}

}  // namespace zolvek::ui::optionInfos
