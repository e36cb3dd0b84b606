#pragma once
#include "server/match/table.hpp"

namespace server {

// For tests and pictures: all matches from now on go as the table says. Each key may be missing; "own" is the
// one who searched first. Also "/control?rig=JSON".
//   "seed": 7 (the next match has 8)    "attacks": true (in the first round)
//   "dice", "foe_dice": [faces that come first]    "foe_deck": [the computer's five cards]
//   "geared", "foe_geared": 5 (so many cards get a seal, an item and one more die)
//   "search_seconds": 600 (so long a search waits for a person)
void RigMatches(World& world, ValueTable wanted);

std::optional<int32_t> RiggedSearchSeconds(World& world);
referee::Chance ChanceForAMatch(World& world);
void ApplyRigging(World& world, std::array<Seat, 2>& seats, Terms& terms, referee::Chance& chance);

}  // namespace server
