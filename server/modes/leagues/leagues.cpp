#include "server/modes/leagues/standing.hpp"
#include "server/modes/modes.hpp"
#include "server/modes/periods.hpp"

// The leagues, and who stands where in them.
namespace server {

static constexpr int32_t kLeagueNames = 4000;      // where the ids of their texts begin
static constexpr const char* kDivisionName = "1";  // there are too few players for a second one

static Value SeasonOfLeagues(World& world) {
  Period season = LeagueSeason(world);
  return ValueTable{{"id", season.id},    {"maitre_is_open", true}, {"debut", season.begins},
                    {"fin", season.ends}, {"money_time", false},    {"shouldFinish", false}};
}

static ValueTable Standing(const World& world, const ValueTable& player) {
  return {{"jid", player["id"]}, {"ligue", LeagueOf(world, player)},
          {"division", 1},       {"points", PointsOf(player)},
          {"last_moved", 0},     {"match_classement", 0}};
}

static void AddLeaguesAtStart(GatewayCall& call, ValueTable& reply) {
  ValueTable leagues;
  int32_t id = 0;
  for (const Value& league : call.world.data["leagues"].AsList()) {
    int32_t nameId = kLeagueNames + ++id;
    reply["textes"].AsTable().Set(std::to_string(nameId),
                                  call.world.Text(league["name"].AsText(), call.language));
    ValueTable sent{{"id", id},
                    {"version", 1},
                    {"id_nom", nameId},
                    {"elo_in", league["elo_in"]},
                    {"cartes", league["cards"]},
                    {"pro", league["reward"].IsTable()}};
    if (league["reward"].IsTable()) sent.Set("reward", league["reward"]);
    leagues.Set(std::to_string(id), sent);
  }
  ValueTable standing = Standing(call.world, *call.player);
  standing.Set("season", SeasonOfLeagues(call.world));
  reply.Set("ligues", leagues);
  reply.Set("ligue_player", standing);
}

static void AddStandingToMenu(GatewayCall& call, ValueTable& reply) {
  reply.Set("ligue_player", ValueTable{{"ligue", LeagueOf(call.world, *call.player)},
                                       {"points", PointsOf(*call.player)},
                                       {"ptsLigue", 0},
                                       {"first", PositionOf(call.world, *call.player) == 1}});
}

static void AddStandingToProfile(World& world, const ValueTable& player, ValueTable& reply) {
  ValueTable standing = Standing(world, player);
  standing.Set("position", PositionOf(world, player));
  standing.Set("nom", kDivisionName);
  reply.Set("ligue", standing);
  reply.Set("ligue_histo", player["league"]["past"]);
}

// ---- rankings

static int32_t MasterStars(const World& world, const ValueTable& player) {
  constexpr int32_t kPointsPerStar = 300;
  int32_t beyond = PointsOf(player) - LeagueData(world, kMasterLeague)["elo_in"].AsInt();
  return beyond < 0 ? 0 : 1 + beyond / kPointsPerStar;
}

// A league of few players is followed by those who chase them from below. The master league stands alone.
static ValueList Ranking(const World& world, int32_t league) {
  constexpr size_t kMostRows = 100;
  size_t fewestRows = league == kMasterLeague ? 0 : 10;
  ValueList rows;
  for (const ValueTable* player : PlayersFrom(world, league)) {
    if (rows.size() >= (LeagueOf(world, *player) == league ? kMostRows : fewestRows)) break;
    rows.push_back(ValueTable{{"id", IdOf(*player)},
                              {"pseudo", NameOf(*player)},
                              {"avatar", (*player)["avatar"]},
                              {"team", (*player)["clan_name"]},
                              {"points_ligue", PointsOf(*player)},
                              {"nb_etoile_maitre", MasterStars(world, *player)},
                              {"classement", int32_t(rows.size()) + 1}});
  }
  return rows;
}

static ValueTable Rankings(GatewayCall& call) {
  World& world = call.world;
  int32_t league = LeagueOf(world, *call.player);
  return Success({{"time", world.Now()},
                  {"idLigue", league},
                  {"idLigueMaitre", kMasterLeague},
                  {"myPosition", PositionOf(world, *call.player)},
                  {"divisionName", kDivisionName},
                  {"season", SeasonOfLeagues(world)},
                  {"classements", Value::List({Ranking(world, league), Ranking(world, kMasterLeague)})}});
}

void AddLeagues(Features& features) {
  features.startUpReply.push_back(AddLeaguesAtStart);
  features.menuReply.push_back(AddStandingToMenu);
  features.profileReply.push_back(AddStandingToProfile);
  features.calls.Add("History_getClassementsLigues", Rankings);
}

}  // namespace server
