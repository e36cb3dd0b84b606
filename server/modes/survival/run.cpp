/*
 * Turns the "survival" table stored with a player into a SurvivalRun and back, and works out which
 * cards may be drafted next. RunOf is the way in: it loads the kept run, retires it if the season
 * has changed and lifts a lock that is over. Callers change the copy they get, and nothing lasts
 * until they pass it to Keep.
 */
#include "server/modes/survival/run.hpp"

#include <algorithm>
#include <random>

#include "server/catalogue/catalogue.hpp"
#include "server/modes/periods.hpp"

namespace server {

static constexpr int64_t kLockSeconds = 3600;

// With three lives, losses going from 2 to 3 sets the lock to now + 3600. A fourth loss would move
// the lock further on, so callers check first that the run isn't locked.
void SurvivalRun::Lose(int64_t now) {
  if (++losses >= kLives) lockedUntil = now + kLockSeconds;
}

void Keep(const SurvivalRun& run, ValueTable& player) {
  player.Set("survival", ValueTable{{"season", run.season},
                                    {"cards", ValueList(run.cards.begin(), run.cards.end())},
                                    {"wins", run.wins},
                                    {"losses", run.losses},
                                    {"elo", run.elo},
                                    {"locked_until", run.lockedUntil}});
}

static SurvivalRun KeptRun(const Value& kept) {
  if (!kept.IsTable()) return {};
  SurvivalRun run{.season = kept["season"].AsInt(),
                  .wins = kept["wins"].AsInt(),
                  .losses = kept["losses"].AsInt(),
                  .elo = kept["elo"].AsInt(),
                  .lockedUntil = kept["locked_until"].AsLong()};
  for (const Value& card : kept["cards"].AsList()) run.cards.push_back(card.AsInt());
  return run;
}

SurvivalRun RunOf(World& world, ValueTable& player) {
  SurvivalRun run = KeptRun(player["survival"]);
  if (int32_t season = SurvivalSeason(world).id; run.season != season) {
    if (run.wins > 0)
      player["survival_ended"].AsList().push_back(ValueTable{{"id", run.season}, {"wins", run.wins}});
    // Everything but the season goes back to zero, the cards too. Keeping it at once stops the
    // next call from listing the same ended season again.
    run = {season};
    Keep(run, player);
  }
  // Only the returned copy is unlocked. The player's table holds the old lock until somebody keeps
  // the run, and until then each call lifts it anew.
  if (run.lockedUntil && !world.Runs(run.lockedUntil, kLockSeconds)) run.Unlock();
  return run;
}

// Three characters that the run hasn't yet, all at one level. The deck grows stronger towards its end.
std::vector<int32_t> OfferFor(const World& world, const ValueTable& player, const SurvivalRun& run) {
  constexpr size_t kOffered = 3;
  constexpr int kLevelOfSlot[kCardsInADeck] = {1, 2, 2, 2, 3};
  size_t slot = run.cards.size();
  if (slot >= kCardsInADeck) return {};

  std::vector<int32_t> cards;
  for (size_t character = 0; character < world.data["characters"].Size(); ++character)
    if (std::ranges::count(run.cards, character, CharacterOf) == 0)
      cards.push_back(CardId(character, kLevelOfSlot[slot]));
  // Player, season and slot alone decide the order, so asking again can't bring other cards; only
  // drafting one moves on to the next slot. With two cards drafted, slot 2 offers level 2.
  std::seed_seq seed{IdOf(player), run.season, int32_t(slot)};
  std::ranges::shuffle(cards, std::mt19937(seed));
  cards.resize(std::min(cards.size(), kOffered));
  return cards;
}

}  // namespace server
