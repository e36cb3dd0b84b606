#pragma once
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Player {

// Null when the player has none.
inline const PlayerDeck* ActiveDeck() {
  auto service = zolvek::system::Get<IPlayerCardDeckService>();
  auto active = service->LocalPlayerDecks().find(service->LocalPlayerActiveDeck());
  return active == service->LocalPlayerDecks().end() ? nullptr : &active->second;
}

inline bool IsActiveDeckFull() {
  return ActiveDeck() && ActiveDeck()->IsDeckFull();
}

}  // namespace AshvarKradel::Player
