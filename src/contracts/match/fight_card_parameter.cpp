/*
 * Fills the parameter of the big card in a fight from a card on the table, which must not be null.
 */
#include "contracts/match/fight_card_parameter.hpp"

#include "ui/cards/views/card_visual.hpp"

namespace zolvek::ui::popup::BigCard::InFight {

void BigCardWithSendToFightButtonSceneParameter::SetBigCardVisualWithSendToFightButton(
    card::CardVisual* card, engine::Callback<> onClick) {
  Infos.CardId = card->PlayerCardId();
  Infos.CardVisual = card;
  // Has to be read before the callback is moved away; an empty callback means no button.
  Infos.ShouldShowSendToFightButton = bool(onClick);
  Infos._sendToFightButtonCallback = std::move(onClick);
}

}  // namespace zolvek::ui::popup::BigCard::InFight
