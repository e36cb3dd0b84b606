#include "server/modes/modes.hpp"

namespace server {

static int32_t LeagueNameId(int32_t league) {
  return 4000 + league;
}

static int32_t LeagueOf(const World& world, const ValueTable& player) {
  int32_t league = 0;
  for (const Value& one : world.data["leagues"].AsList())
    league += one["elo_in"].AsInt() <= player["league_points"].AsInt();
  return league;
}

static Value Leagues(const World& world) {
  ValueTable leagues;
  const Value& all = world.data["leagues"];
  for (size_t i = 0; i < all.Size(); ++i) {
    int32_t id = int32_t(i) + 1;
    leagues.Set(std::to_string(id), ValueTable{{"id", id},
                                               {"version", 1},
                                               {"pro", false},
                                               {"id_nom", LeagueNameId(id)},
                                               {"elo_in", all[i]["elo_in"]},
                                               {"cartes", all[i]["cards"]},
                                               {"reward", all[i]["reward"]}});
  }
  return leagues;
}

static Value PlayerLeague(const World& world, const ValueTable& player) {
  int64_t now = world.Now();
  constexpr int64_t kTwoWeeks = 14 * 86400;
  Value season = ValueTable{{"id", now / kTwoWeeks},
                            {"maitre_is_open", false},
                            {"debut", now / kTwoWeeks * kTwoWeeks},
                            {"fin", (now / kTwoWeeks + 1) * kTwoWeeks},
                            {"money_time", 0},
                            {"shouldFinish", 0}};
  return ValueTable{{"jid", player["id"]},  {"ligue", LeagueOf(world, player)},
                    {"division", 1},        {"points", player["league_points"]},
                    {"last_moved", 0},      {"season", season},
                    {"match_classement", 0}};
}

static void AddStartUpKeys(GatewayCall& call, ValueTable& reply) {
  reply.Set("ligues", Leagues(call.world));
  reply.Set("ligue_player", PlayerLeague(call.world, *call.player));
  int32_t id = 0;
  for (const Value& league : call.world.data["leagues"].AsList())
    reply["textes"].AsTable().Set(std::to_string(LeagueNameId(++id)),
                                  call.world.Text(league["name"].AsText(), call.language));
}

static void AddMenuKeys(GatewayCall& call, ValueTable& reply) {
  reply.Set("ligue_player", ValueTable{{"ligue", LeagueOf(call.world, *call.player)},
                                       {"points", (*call.player)["league_points"]},
                                       {"ptsLigue", 0},
                                       {"first", false}});
}

static void AddProfileKeys(World& world, const ValueTable& player, ValueTable& reply) {
  reply.Set("ligue", ValueTable{{"ligue", LeagueOf(world, player)},
                                {"division", 1},
                                {"points", player["league_points"]},
                                {"last_moved", 0},
                                {"match_classement", 0},
                                {"position", 1},
                                {"nom", "I"}});
  reply.Set("ligue_histo", Value::List());
}

static void SetPoints(World&, ValueTable& player, const Value& points) {
  player.Set("league_points", points.AsInt());
}

void AddLeagues(Features& features) {
  features.startUpReply.push_back(AddStartUpKeys);
  features.menuReply.push_back(AddMenuKeys);
  features.profileReply.push_back(AddProfileKeys);
  features.states.Add("points", SetPoints);
}

}  // namespace server
