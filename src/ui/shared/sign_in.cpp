/*
 * Lets a sign-in go on only where the account is offered, and otherwise explains the refusal in a
 * popup.
 */
#include "ui/shared/sign_in.hpp"

#include "engine/platform/platform.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::ui {

bool CanSignIn(const engine::OutsideAccount& account) {
  if (account.IsOffered()) return true;
  popup::Tell({"_SIGN_IN_NOT_OFFERED", "Cet appareil ne propose pas cette connexion."});
  return false;
}

}  // namespace zolvek::ui
