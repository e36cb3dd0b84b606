#pragma once
#include "server/world/world.hpp"

namespace server {

// Gives a player what everybody begins with, as far as it is missing. What players have stands under the keys
// of the start-up reply's "player" table; beside it "cartes_player", "decks", "player_items", ...
void GiveStart(World& world, ValueTable& player);

// A state says in short what a player has; its keys take effect in their order, and an unknown one throws.
//   "name": "Mirelle"    "level": 5    "xp": 100 (more; at level 1 enough for a waiting level)
//   "cash": 9000    "coins": 0    "keys": 2    "fragments": {"2": 200} (of each seal)
//   "cards": [103] and "items": [3] (more)    "deck": [five cards, given where they are missing]
//   "grant": [reward entries]    "set": {keys of the player's record, as they stand}
// Features add others.
void PutInState(World& world, ValueTable& player, const ValueTable& state);

Value Copy(const Value& value);  // one that can be changed without changing the original

}  // namespace server
