/*
 * Adds a divider and the buttons for outside accounts to a form, and lets a page choose which of
 * the two that overlap is seen. AddOutsideButtons returns just that pair, since the Facebook
 * button has the other half of the line to itself.
 */
#include "login/pages/outside_buttons.hpp"

#include "skin/symbols.hpp"

namespace zolvek::ui::register_ {

OutsideButtons AddOutsideButtons(skin::Form& form, engine::Callback<> onGoogle,
                                 engine::Callback<> onGameCenter, engine::Callback<> onFacebook) {
  form.AddDivider({"_LOGIN_OR", "ou"});
  auto [left, right] = form.SplitLine();
  auto google = form.AddButton(left, {"_GOOGLE_PLAY", "Google Play"}, symbol::GooglePlay);
  auto gameCenter = form.AddButton(left, {"_GAME_CENTER", "Game Center"}, symbol::GameCenter);
  auto facebook = form.AddButton(right, {"_FACEBOOK", "Facebook"}, symbol::Friends);
  google->_clicked.Add(std::move(onGoogle));
  gameCenter->_clicked.Add(std::move(onGameCenter));
  facebook->_clicked.Add(std::move(onFacebook));
  return {google.button, gameCenter.button};
}

void OfferOwnStore(const engine::Ref<engine::Button>& google, const engine::Ref<engine::Button>& gameCenter) {
  // Both buttons were placed in the left half, so one has to go off when the other comes on.
  google->Owner()->SetActive(true);
  gameCenter->Owner()->SetActive(false);
}

}  // namespace zolvek::ui::register_
