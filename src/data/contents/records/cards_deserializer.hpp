#pragma once
#include "data/player/player_card.hpp"

namespace AshvarKradel::Contents::Deserializer {

// Reads what the start-up data and the purchase of a card both carry.
struct CardsDeserializer {
  // "cartes_player", by the ids of the copies; nothing when the reply is silent about them.
  static std::optional<PlayerCardDatas> DeserializeAllPlayerCards(const engine::Value& cards);
  static PlayerCardData DeserializePlayerCard(const engine::ValueTable& card);
  // "cartes_display", the cards that can be unlocked.
  static std::vector<int32_t> DeserializedCardsToDisplay(const engine::Value& cardIds);
};

}  // namespace AshvarKradel::Contents::Deserializer
