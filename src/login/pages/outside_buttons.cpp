#include "login/pages/outside_buttons.hpp"

#include "skin/symbols.hpp"

namespace zolvek::ui::register_ {

OutsideButtons AddOutsideButtons(skin::Form& form) {
  form.AddDivider({"_LOGIN_OR", "ou"});
  auto [left, right] = form.SplitLine();
  return {form.AddButton(left, {"_GOOGLE_PLAY", "Google Play"}, symbol::GooglePlay).button,
          form.AddButton(left, {"_GAME_CENTER", "Game Center"}, symbol::GameCenter).button,
          form.AddButton(right, {"_FACEBOOK", "Facebook"}, symbol::Friends).button};
}

void OfferOwnStore(const engine::Ref<engine::Button>& google, const engine::Ref<engine::Button>& gameCenter) {
  google->Owner()->SetActive(true);
  gameCenter->Owner()->SetActive(false);
}

}  // namespace zolvek::ui::register_
