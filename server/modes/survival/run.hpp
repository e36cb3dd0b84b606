#pragma once
#include <vector>

#include "server/world/goods.hpp"

namespace server {

// A player's run in a survival season: they draft five cards and fight with them. The third loss locks it for
// an hour; then the lives are back, and it goes on with the same cards and wins.
struct SurvivalRun {
  static constexpr int32_t kLives = 3;

  int32_t season = 0;
  std::vector<int32_t> cards = {};  // of the catalogue
  int32_t wins = 0, losses = 0, elo = 0;
  int64_t lockedUntil = 0;  // in Unix seconds; 0: not locked

  bool CanFight() const { return cards.size() == kCardsInADeck && !lockedUntil; }
  void Lose(int64_t now);
  void Unlock() { losses = 0, lockedUntil = 0; }
};

// As it is now. What the run of an earlier season has earned stays under "survival_ended" until it is taken.
SurvivalRun RunOf(World& world, ValueTable& player);
void Keep(const SurvivalRun& run, ValueTable& player);

// The cards among which the player chooses the next one: always the same ones. None once there are five.
std::vector<int32_t> OfferFor(const World& world, const ValueTable& player, const SurvivalRun& run);

}  // namespace server
