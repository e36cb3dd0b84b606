#pragma once
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Player {

// Null when the player has none.
inline const PlayerDeck* ActiveDeck() {
  auto service = zolvek::system::Get<IPlayerCardDeckService>();
  auto active = service->LocalPlayerDecks().find(service->LocalPlayerActiveDeck());
  return active == service->LocalPlayerDecks().end() ? nullptr : &active->second;
}

// Without those that the player no longer has.
inline std::vector<int32_t> ActiveDeckCards() {
  if (!ActiveDeck()) return {};
  std::vector<int32_t> cards = ActiveDeck()->Cards;
  auto owned = zolvek::system::Get<IPlayerCardCollectionService>();
  std::erase_if(cards, [&](int32_t card) { return !owned->DoesPlayerOwnsCardWithId(card); });
  return cards;
}

inline bool IsActiveDeckFull() {
  return ActiveDeckCards().size() == PlayerDeck::DECK_SIZE;
}

}  // namespace AshvarKradel::Player
