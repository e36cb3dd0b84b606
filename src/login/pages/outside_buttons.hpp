#pragma once
#include "engine/routine/event.hpp"
#include "skin/controls/form.hpp"

namespace zolvek::ui::register_ {

// The ways in with an account from elsewhere, below a form's own. The phone's own two share one place.
struct OutsideButtons {
  engine::Button *google, *gameCenter;
};
OutsideButtons AddOutsideButtons(skin::Form& form, engine::Callback<> onGoogle,
                                 engine::Callback<> onGameCenter, engine::Callback<> onFacebook);

// This client runs where there is Google Play.
void OfferOwnStore(const engine::Ref<engine::Button>& google, const engine::Ref<engine::Button>& gameCenter);

}  // namespace zolvek::ui::register_
