/*
 * Fills in the texts and buttons of the confirmation popup. The methods change the object and
 * return it, so calls can be chained and the caller can then attach an action to the button just
 * made.
 */
#include "system/screens/infos_popup_approve.hpp"

#include "system/scene/typed_scene.hpp"

namespace zolvek::ui::popup {
namespace approve {

// Has no action yet: such a button just closes the popup until the caller sets ButtonAction.
static ButtonPopupSettings ClosingButton(ServerKey label) {
  return {.IsActive = true, .ContentButton = std::move(label), .ShouldClosePopup = true};
}

// Sets text and OK button but leaves a decline button as it was, so it is meant for fresh infos.
InfosPopupApprove& InfosPopupApprove::SetAsNoResponseFromServerError() {
  ContentServerKey = {"_CONNEXION_ERROR", "Aucune réponse du serveur"};
  return AddOkButton();
}

InfosPopupApprove& InfosPopupApprove::SetAsAYesNoPopup() {
  return AddYesButton().AddNoButton();
}

// OK and Yes share the approve button. The later call replaces the earlier one, along with any
// action already attached, so actions are set last.
InfosPopupApprove& InfosPopupApprove::AddOkButton() {
  ApproveButton = ClosingButton({"_BTN_OK", "Ok"});
  return *this;
}

InfosPopupApprove& InfosPopupApprove::AddYesButton() {
  ApproveButton = ClosingButton({"_OUI", "Oui"});
  return *this;
}

InfosPopupApprove& InfosPopupApprove::AddNoButton() {
  DeclineButton = ClosingButton({"_NON", "Non"});
  return *this;
}

}  // namespace approve

system::scene::TypedScene& ApprovePopupScene() {
  return system::scene::SceneAt("popup/approve");
}

}  // namespace zolvek::ui::popup
