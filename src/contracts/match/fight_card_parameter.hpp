#pragma once
#include "engine/routine/event.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "ui/cards/big_card_info.hpp"

namespace zolvek::ui::card {
class CardVisual;
}

namespace zolvek::ui::popup::BigCard::InFight {

// The parameter has gained a button while its card is shown.
struct ShowFightButtonMessage {};
// The time to choose a card is running out, or no longer is.
struct HurryMessage {
  bool hurries;
};

struct InfoBigCardWithSendToFightButton : BigCardInfo {
  bool ShouldShowSendToFightButton = false;
  engine::Callback<> _sendToFightButtonCallback;
  engine::Ref<card::CardVisual> CardVisual;  // on the table; without it, the catalogue's card is shown
};

struct BigCardWithSendToFightButtonSceneParameter : controller::ServerSceneParameter {
  InfoBigCardWithSendToFightButton Infos;

  void SetBigCardNoSendToFightButton(card::CardVisual* card) {
    SetBigCardVisualWithSendToFightButton(card, {});
  }
  void SetBigCardVisualWithSendToFightButton(card::CardVisual* card, engine::Callback<> onClick);
};

}  // namespace zolvek::ui::popup::BigCard::InFight
