/*
 * Answers the client's survival calls, counts finished survival matches and pays out seasons that
 * are over. Handlers fetch the run with RunOf, change their copy and write it back with Keep
 * before they build a reply, because SurvivalInfo reads the run from the player again. Ended
 * seasons wait in the player's "survival_ended" list, which the menu shows from the front and a
 * claim shortens. AddSurvival hooks all of it into the server's features.
 */
#include <algorithm>

#include "server/modes/leagues/standing.hpp"
#include "server/modes/modes.hpp"
#include "server/modes/periods.hpp"
#include "server/modes/survival/run.hpp"
#include "server/shop/gifts.hpp"
#include "server/world/finished_match.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

namespace server {

// ---- the run

static Value RunInfo(const ValueTable& player, const SurvivalRun& run) {
  // Slots count from 1 for the client, and those not drafted yet are sent as 0: after two cards,
  // "selection_3" to "selection_5" are 0.
  ValueTable info{{"id_survival", run.season}, {"id_joueur", IdOf(player)}, {"elo", run.elo},
                  {"nb_win", run.wins},        {"nb_loose", run.losses},    {"time_lock", run.lockedUntil},
                  {"has_view_reward", false}};
  for (size_t slot = 0; slot < kCardsInADeck; ++slot)
    info.Set("selection_" + std::to_string(slot + 1), slot < run.cards.size() ? run.cards[slot] : 0);
  return info;
}

static ValueTable SurvivalInfo(GatewayCall& call) {
  SurvivalRun run = RunOf(call.world, *call.player);
  ValueTable reply = Success({{"id", run.season},
                              {"fin", SurvivalSeason(call.world).ends},
                              {"id_nom", 0},
                              {"rewards", call.world.data["survival"]["rewards"]}});
  // Before the first card there is no "info" at all, only an offer. Once the deck is full it is
  // the other way round: OfferFor returns nothing and "make_selection" is left out.
  if (!run.cards.empty()) reply.Set("info", RunInfo(*call.player, run));
  if (auto offer = OfferFor(call.world, *call.player, run); !offer.empty())
    reply.Set("make_selection", ValueList(offer.begin(), offer.end()));
  return reply;
}

static ValueTable SelectSurvivalCard(GatewayCall& call) {
  ValueTable& player = *call.player;
  SurvivalRun run = RunOf(call.world, player);
  int32_t card = call.parameters[0].AsInt();
  // The offer is worked out again here rather than taken from the client, so only a card that was
  // really offered passes. A full deck has an empty offer, so a sixth card is refused too.
  if (LevelOf(player) < Setting(call.world, "NIVEAU_MINIMUM_SURVIVAL") ||
      std::ranges::count(OfferFor(call.world, player, run), card) == 0)
    return Refusal(call, "_SERVER_REFUSES");
  run.cards.push_back(card);
  // Must come before SurvivalInfo, which loads the run from the player and would otherwise show it
  // without the new card.
  Keep(run, player);
  return SurvivalInfo(call);
}

// A lock that has just run out by itself costs nothing.
static ValueTable UnlockSurvival(GatewayCall& call) {
  ValueTable& player = *call.player;
  SurvivalRun run = RunOf(call.world, player);
  // RunOf has already cleared a lock whose time is over, so one that is still set here has to be
  // paid for. If the payment fails, the kept run stays as it was.
  if (run.lockedUntil) {
    if (!Pay(player, Currency::Hard, Setting(call.world, "PRIX_UNLOCK_SURVIVAL")))
      return Refusal(call, "_SERVER_REFUSES");
    run.Unlock();
    Keep(run, player);
  }
  ValueTable reply = SurvivalInfo(call);
  reply.Set("coins", Balance(player, Currency::Hard));
  return reply;
}

// Wins and losses are counted only while the run can fight, and an outcome that is neither changes
// just the elo. "newELO" is set in any case, with the unchanged value if the match didn't count.
static void CountSurvivalMatch(MatchEnd& end) {
  if (end.match.mode != "survival") return;
  SurvivalRun run = RunOf(end.world, end.player);
  if (run.CanFight()) {  // else the season has ended meanwhile
    if (end.own.outcome == Outcome::Win) ++run.wins;
    if (end.own.outcome == Outcome::Loss) run.Lose(end.world.Now());
    run.elo = PointsAfter(run.elo, end.own.outcome);
    Keep(run, end.player);
  }
  end.own.result.Set("newELO", run.elo);
}

static void AddRunAfterMatch(GatewayCall& call, ValueTable& reply) {
  // The same reply as for the info call, but without the offer of cards.
  ValueTable info = SurvivalInfo(call);
  info.Remove("make_selection");
  reply.Set("infoSurvival", info);
}

// ---- seasons that have ended, the oldest first

static ValueList& EndedSeasons(World& world, ValueTable& player) {
  // Called for what it does to the player, not for its result: if the season has changed, it moves
  // the old run into the list returned below.
  RunOf(world, player);
  return player["survival_ended"].AsList();
}

static int32_t PriceOfTheRest(const World& world, int32_t wins) {
  const Value& survival = world.data["survival"];
  // A reward is missed if it needs more wins than the player has. With rewards at 2, 4 and 6 wins,
  // a player with 3 has missed two and pays twice the price of one.
  auto missed = std::ranges::count_if(survival["rewards"].AsList(),
                                      [&](const Value& reward) { return reward["win"].AsInt() > wins; });
  return int32_t(missed) * survival["coins_per_missed_reward"].AsInt();
}

static void AddEndedSeasonToMenu(GatewayCall& call, ValueTable& reply) {
  // New entries are appended, so the first is the oldest. The menu offers one season at a time;
  // the next shows up once this one is claimed.
  const ValueList& ended = EndedSeasons(call.world, *call.player);
  if (ended.empty()) return;
  reply.Set("survival",
            ValueTable{{"id", ended[0]["id"]},
                       {"position", ended[0]["wins"]},
                       {"coins_for_complete", PriceOfTheRest(call.world, ended[0]["wins"].AsInt())},
                       {"rewards", call.world.data["survival"]["rewards"]}});
}

// The first booster is opened at once, the others wait their turn. Whoever asks again has missed the answer,
// and is told that there is nothing left.
static ValueTable ClaimSurvivalRewards(GatewayCall& call) {
  ValueTable& player = *call.player;
  ValueList& ended = EndedSeasons(call.world, player);
  auto season =
      std::ranges::find(ended, call.parameters[0].AsInt(), [](auto& one) { return one["id"].AsInt(); });
  if (season == ended.end()) return Success();
  // Copied out because erasing the entry below makes the iterator invalid.
  int32_t wins = (*season)["wins"].AsInt();
  bool wantsAll = call.parameters[1] == Value(true);
  if (wantsAll && !Pay(player, Currency::Hard, PriceOfTheRest(call.world, wins)))
    return Refusal(call, "_SERVER_REFUSES");
  // Reached only when nothing was to be paid or the payment went through. From here on the season
  // can't be claimed a second time.
  ended.erase(season);

  ValueList opened;
  for (const Value& reward : call.world.data["survival"]["rewards"].AsList()) {
    // Whoever paid for the rest gets every reward, the others only those their wins reach.
    if (!wantsAll && reward["win"].AsInt() > wins) continue;
    if (opened.empty())
      opened.push_back(OpenBoosterFree(call.world, player, reward["id"].AsInt()));
    else
      GiveBooster(player, reward["id"].AsInt());
  }
  return Success({{"boostersInfos", opened}});
}

// ---- states

// {"cards": 5, "wins": 0, "losses": 0}, each as here unless it is given.
static void SetRun(World& world, ValueTable& player, const Value& wanted) {
  SurvivalRun run{.season = SurvivalSeason(world).id, .wins = CountOf(wanted["wins"])};
  // Never more than a full deck. Each slot takes the first card of its offer, so the run looks
  // like one a player could have drafted. Losses go through Lose and stop at the lock: asking for
  // 5 gives 3 losses and a locked run.
  size_t cards = std::min(size_t(wanted["cards"].Number().value_or(kCardsInADeck)), kCardsInADeck);
  while (run.cards.size() < cards) run.cards.push_back(OfferFor(world, player, run).front());
  while (run.losses < wanted["losses"].Number().value_or(0) && !run.lockedUntil) run.Lose(world.Now());
  Keep(run, player);
}

static void SetEndedSeason(World& world, ValueTable& player, const Value& wins) {
  // One less than the current season, so that it counts as over. Any ended seasons already listed
  // are replaced.
  player.Set("survival_ended",
             Value::List({ValueTable{{"id", SurvivalSeason(world).id - 1}, {"wins", wins.AsInt()}}}));
}

void AddSurvival(Features& features) {
  features.calls.Add("Game_infoSurvival", SurvivalInfo);
  features.calls.Add("Game_selectSurvival", SelectSurvivalCard);
  features.calls.Add("Game_unlockSurvival", UnlockSurvival);
  features.calls.Add("Game_obtenirRewardSurvival", ClaimSurvivalRewards);
  features.matchEnded.push_back(CountSurvivalMatch);
  features.endGameReply.push_back(AddRunAfterMatch);
  features.menuReply.push_back(AddEndedSeasonToMenu);
  features.states.Add("survival", SetRun);
  features.states.Add("survival_ended", SetEndedSeason);
}

}  // namespace server
