#pragma once
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "system/registry/registry.hpp"

namespace zolvek::ui::collection {

// Null when the player has none.
inline const AshvarKradel::Player::PlayerDeck* ActiveDeck() {
  auto service = system::Get<AshvarKradel::Player::IPlayerCardDeckService>();
  auto active = service->LocalPlayerDecks().find(service->LocalPlayerActiveDeck());
  return active == service->LocalPlayerDecks().end() ? nullptr : &active->second;
}

inline bool IsActiveDeckFull() {
  return ActiveDeck() && ActiveDeck()->IsDeckFull();
}

}  // namespace zolvek::ui::collection
