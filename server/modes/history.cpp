#include <algorithm>
#include <ctime>

#include "engine/format/json.hpp"
#include "server/modes/modes.hpp"
#include "server/world/finished_match.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

// A player's last ranked and survival games, the latest first. In all of them they are player one.
namespace server {

static constexpr size_t kGamesKept = 30;

static void WriteSide(World& world, const MatchSide& side, const std::string& number, ValueTable& game) {
  ValueList ids, details;
  int32_t damage = 0, healing = 0;
  for (const FoughtCard& card : side.deck) {
    ids.emplace_back(card.cardId);
    details.push_back(
        ValueTable{{"id_carte", card.cardId}, {"type_cadre", card.seal}, {"nb_dice_bonus", card.bonusDice}});
    damage += card.damageDealt;
    healing += card.healing;
  }
  const ValueTable* player = world.players.OfId(side.playerId);
  game.Set("jid_" + number, side.playerId);
  game.Set("pseudo" + number, side.name);
  game.Set("avatar" + number, player ? (*player)["avatar"] : Value(""));
  game.Set("j" + number + "_deck", engine::WriteJson(ids));
  game.Set("j" + number + "CardsDetails", details);
  game.Set("j" + number + "_gagnant", side.outcome == Outcome::Win);
  game.Set("j" + number + "_score", side.score);
  game.Set("j" + number + "_degats", damage);
  game.Set("j" + number + "_soins", healing);
}

static std::string RoundsText(std::vector<FoughtCard> deck) {
  std::ranges::sort(deck, {}, &FoughtCard::round);
  ValueList rounds;
  for (const FoughtCard& card : deck)
    if (card.round)
      rounds.push_back(Value::List({card.cardId, card.foeCardId,
                                    card.HasWon()    ? 0
                                    : card.HasLost() ? 1
                                                     : 2}));
  return engine::WriteJson(rounds);
}

// Clients show these as they are. This server's clock is the player's own.
static std::string LocalDateText(int64_t time) {
  std::time_t moment = time;
  std::tm local{};
  localtime_r(&moment, &local);
  return DateText(time + local.tm_gmtoff);
}

static void Remember(const MatchEnd& end, int64_t endedAt) {
  ValueList& games = end.player["history"].AsList();
  ValueTable game{{"id", games.empty() ? 1 : games[0]["id"].AsInt() + 1},
                  {"type_room", end.match.mode == "survival" ? "SURVIVAL" : "RANKING"},
                  {"debut", LocalDateText(end.match.startedAt)},
                  {"fin", LocalDateText(endedAt)},
                  {"raison_fin", end.match.endReason},
                  {"matches", RoundsText(end.own.deck)}};
  WriteSide(end.world, end.own, "1", game);
  WriteSide(end.world, end.other, "2", game);
  games.insert(games.begin(), game);
  if (games.size() > kGamesKept) games.pop_back();
}

static void RememberMatch(MatchEnd& end) {
  if (end.match.Counts()) Remember(end, end.world.Now());
}

static ValueTable PastGames(GatewayCall& call) {
  return Success({{"parties", (*call.player)["history"]}});
}

// ---- a state: so many made-up games against residents

static MatchSide SideOf(const ValueTable& player) {
  MatchSide side;
  side.playerId = IdOf(player);
  side.name = NameOf(player);
  for (const ValueTable* card : ActiveDeck(player))
    side.deck.push_back({.cardId = (*card)["id_carte"].AsInt()});
  return side;
}

// Each letter is a round, as the first side sees it: won, lost or tied.
static void ActOut(std::string_view rounds, MatchSide& own, MatchSide& other) {
  for (size_t i = 0; i < std::min({rounds.size(), own.deck.size(), other.deck.size()}); ++i) {
    FoughtCard &card = own.deck[i], &foe = other.deck[i];
    card.round = foe.round = int32_t(i) + 1;
    card.foeCardId = foe.cardId;
    card.damageDealt = foe.damageTaken = 5 + card.round + 3 * (rounds[i] == 'W');
    card.damageTaken = foe.damageDealt = 5 + card.round + 3 * (rounds[i] == 'L');
    own.score += card.HasWon();
    other.score += foe.HasWon();
  }
  if (own.score != other.score) {
    own.outcome = own.score > other.score ? Outcome::Win : Outcome::Loss;
    other.outcome = own.score > other.score ? Outcome::Loss : Outcome::Win;
  }
}

static void SetPastGames(World& world, ValueTable& player, const Value& count) {
  constexpr std::string_view kCourses[] = {"WLWW", "LWLTL", "WWW", "WLTLW", "LWWLW"};
  constexpr int64_t kSecondsApart = 5 * 3600 + 1234, kSecondsEach = 200;
  std::vector<const ValueTable*> residents;
  for (const Value& one : world.players.All())
    if (IsResident(one.AsTable())) residents.push_back(&one.AsTable());

  for (size_t ago = std::min({size_t(count.AsInt()), kGamesKept, residents.size()}); ago-- > 0;) {
    FinishedMatch match;
    match.mode = ago % 3 == 2 ? "survival" : "pve";
    match.startedAt = world.Now() - int64_t(ago + 1) * kSecondsApart;
    auto& [own, other] = match.sides = {SideOf(player), SideOf(*residents[ago])};
    ActOut(kCourses[ago % std::size(kCourses)], own, other);
    Remember({world, player, match, own, other}, match.startedAt + kSecondsEach);
  }
}

void AddHistory(Features& features) {
  features.matchEnded.push_back(RememberMatch);
  features.calls.Add("History_getParties", PastGames);
  features.states.Add("past_games", SetPastGames);
}

}  // namespace server
