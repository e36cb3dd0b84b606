/*
 * Keeps settings in the world's memory that fix what a match would otherwise leave to chance or to
 * the players. RigMatches replaces them whole, so what a new call leaves out goes back to its
 * default; the other functions read them.
 */
#include "server/match/rigging.hpp"

#include <random>

#include "networking/http/fields.hpp"

namespace server {

namespace {

struct Rigging {
  std::optional<int64_t> seed;
  std::optional<bool> attacks;
  std::array<referee::Dice, 2> dice;
  std::array<int32_t, 2> geared{};
  std::vector<int32_t> foeDeck;
  std::optional<int32_t> searchSeconds;
};

}  // namespace

void RigMatches(World& world, ValueTable wanted) {
  Rigging rigging;
  AshvarKradel::ReadPresent(wanted, {{"seed", rigging.seed},
                                     {"attacks", rigging.attacks},
                                     {"dice", rigging.dice[0]},
                                     {"foe_dice", rigging.dice[1]},
                                     {"geared", rigging.geared[0]},
                                     {"foe_geared", rigging.geared[1]},
                                     {"foe_deck", rigging.foeDeck},
                                     {"search_seconds", rigging.searchSeconds}});
  world.Memory<Rigging>() = rigging;
}

std::optional<int32_t> RiggedSearchSeconds(World& world) {
  return world.Memory<Rigging>().searchSeconds;
}

referee::Chance ChanceForAMatch(World& world) {
  // Held by reference, since each match uses up a seed and leaves the next: 7, then 8.
  std::optional<int64_t>& seed = world.Memory<Rigging>().seed;
  std::random_device device;
  return referee::Chance(seed ? uint64_t((*seed)++) : uint64_t(device()) << 32 | device());
}

void ApplyRigging(World& world, std::array<Seat, 2>& seats, Terms& terms, referee::Chance& chance) {
  const Rigging& rigging = world.Memory<Rigging>();
  if (rigging.attacks) terms.firstAttacker = *rigging.attacks ? 0 : 1;
  // The deck goes only to seat 1, and only if no guest sits there and the deck can fight;
  // otherwise that seat keeps its own.
  if (Deck deck = BareDeck(rigging.foeDeck); !seats[1].guest && CanFight(world, deck)) seats[1].deck = deck;
  for (size_t side : {0, 1}) {
    seats[side].dealt = rigging.dice[side];
    Gear(world, seats[side].deck, rigging.geared[side], chance);
  }
}

}  // namespace server
