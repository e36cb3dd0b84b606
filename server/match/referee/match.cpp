/*
 * Answers questions about a match from its present state, changing nothing.
 */
#include "server/match/referee/match.hpp"

namespace server::referee {

std::vector<size_t> Side::Bench() const {
  std::vector<size_t> bench;
  for (size_t i = 0; i < deck.size(); ++i)
    if (!deck[i].round) bench.push_back(i);
  return bench;
}

int32_t Side::DamageTaken() const {
  int32_t damage = 0;
  for (const Card& card : deck) damage += card.damageTaken;
  return damage;
}

std::optional<size_t> Match::Chooser() const {
  if (phase == Phase::Attack) return attacker;
  if (phase == Phase::Defence) return 1 - attacker;
  return {};
}

Result Match::ResultOf(size_t side) const {
  if (leaver) return *leaver == side ? Result::Loss : Result::Win;
  const Side &own = sides[side], &other = sides[1 - side];
  // Score comes first. On equal scores, the side whose whole deck has taken less damage leads: 7
  // against 10 gives it a lead of 3 and a win.
  int32_t lead = own.score != other.score ? own.score - other.score : other.DamageTaken() - own.DamageTaken();
  return lead > 0 ? Result::Win : lead < 0 ? Result::Loss : Result::Draw;
}

}  // namespace server::referee
