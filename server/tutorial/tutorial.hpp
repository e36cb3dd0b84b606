#pragma once
#include "server/match/decks.hpp"
#include "server/world/world.hpp"

// The tutorial is on for players in the state "tutorial": [the slugs of the objectives that they have
// reached]. All others have finished it.
namespace server {

bool HasYetToReach(const World& world, const ValueTable& player, const std::string& slug);

// Of the guided match: weak cards, and none whose guild beats one of the first deck's.
Deck DeckOfFirstOpponent(const World& world);

}  // namespace server
