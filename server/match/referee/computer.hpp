#pragma once
#include "server/match/referee/referee.hpp"

namespace server::referee {

// Plays one side, with what a person in its place would see.
struct Computer {
  bool isEasy = false;  // it chooses any card, and rolls only once more
  Chance chance;

  std::optional<Command> Move(const Match& match, size_t side);  // none when it isn't its turn
};

// The dice that add nothing to the card's worth, found from the last to the first.
std::vector<bool> UselessDice(const Card& card, const Dice& dice);

}  // namespace server::referee
