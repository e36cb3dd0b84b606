#pragma once
#include "engine/base/value.hpp"

namespace server {

struct World;

// Gives a player what everybody begins with, as far as he hasn't got it. A player's state stands under the
// keys of the start-up reply's "player" table; beside it "cartes_player", "decks", "player_items", ...
void GiveStart(const World& world, engine::ValueTable& player);

// A copy of a card of the catalogue. He may have several.
void GiveCard(engine::ValueTable& player, int32_t cardId);

}  // namespace server
