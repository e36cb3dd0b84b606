#pragma once
#include "server/match/referee/card.hpp"
#include "server/match/referee/chance.hpp"
#include "server/match/referee/script.hpp"

namespace server::referee {

// One side of a round whose cards and dice are final.
struct Fighter {
  int32_t user = 0;
  Card& card;
  std::vector<Card*> waiting;
  Dice dice;
  int32_t stolenBlack = 0;  // or lost
};

// Openings, skills, swords. The cards keep what they took and dealt; the waiting ones, venom and strength.
Script Clash(Fighter attacker, Fighter defender, Chance& chance);

}  // namespace server::referee
