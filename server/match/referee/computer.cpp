/*
 * Picks the computer's next command, or none when it has nothing to do. With no foe's card to
 * answer, or when easy, it takes a random place on the bench; in the dice phase it rolls again
 * what UselessDice marks.
 */
#include "server/match/referee/computer.hpp"

namespace server::referee {

std::vector<bool> UselessDice(const Card& card, const Dice& dice) {
  std::vector<bool> useless(dice.size());
  const int32_t worth = card.Worth(dice);
  Dice kept = dice;
  for (size_t i = dice.size(); i-- > 0;) {
    Dice rest = kept;
    // Only dice after i can have been removed so far, so i still names the same die in kept.
    rest.erase(rest.begin() + ptrdiff_t(i));
    useless[i] = card.Worth(rest) == worth;
    if (useless[i]) kept = rest;
  }
  return useless;
}

// The first whose guild wins, else the first whose guild doesn't lose.
static size_t BestAnswer(const Side& own, const Card& attacker) {
  std::vector<size_t> bench = own.Bench();
  for (size_t place = 0; place < bench.size(); ++place)
    if (own.deck[bench[place]].Beats(attacker)) return place;
  for (size_t place = 0; place < bench.size(); ++place)
    if (!attacker.Beats(own.deck[bench[place]])) return place;
  return 0;
}

std::optional<Command> Computer::Move(const Match& match, size_t side) {
  const Side &own = match.sides[side], &foe = match.sides[1 - side];
  if (match.Chooser() == side) {
    size_t card = foe.fighter && !isEasy ? BestAnswer(own, foe.deck[*foe.fighter])
                                         : size_t(chance.Below(own.Bench().size()));
    return Command{.kind = Command::Kind::PlayCard, .side = side, .card = card};
  }
  if (match.phase != Match::Phase::Dice || own.areDiceFinal) return {};
  Command keep{.kind = Command::Kind::KeepDice, .side = side};
  // Once an easy computer has used a reroll, the list stays empty, which makes its dice final.
  if (!isEasy || own.rerollsUsed == 0) keep.rolled = UselessDice(own.deck[*own.fighter], own.dice);
  return keep;
}

}  // namespace server::referee
