#include "server/catalogue.hpp"
#include "server/json_gateway.hpp"
#include "server/new_player.hpp"
#include "server/world.hpp"

namespace server {

using engine::Value;
using engine::ValueList;
using engine::ValueTable;

static Value ClientInformations(const GatewayCall& call, const std::string& client) {
  return ValueTable{{"client", client},
                    {"min_version", call.world.minimumClientVersion},
                    {"update_url", call.world.url + "update"}};
}

// The ways by which he can log in.
static ValueList Networks(const ValueTable& player) {
  ValueList networks{"mobile"};
  if (player.Has("password")) networks.emplace_back("zolvek");
  for (const char* outside : {"googleplay", "facebook"})
    if (player.Has(outside)) networks.emplace_back(outside);
  return networks;
}

static Value Account(const ValueTable& player) {
  ValueTable account{{"platform", "mobile"}, {"network", Networks(player)}};
  for (const char* key :
       {"id",         "token",         "pseudo",         "tmpPseudo",      "avatar",
        "tutoriel",   "nbTrophee",     "volume_fx",      "volume_music",   "sound_mute",
        "cash",       "coins",         "nbNewBoosters",  "nbNewCards",     "diceSaverModeFinishTime",
        "admin",      "wonGamesCount", "lostGamesCount", "drawGamesCount", "code_parrainage",
        "tmpparrain", "xpInfos",       "energyInfos"})
    account.Set(key, player[key]);
  return account;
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

static Value PlayerLeague(const ValueTable& player) {
  int64_t now = engine::DateTime::UtcNow().UnixSeconds();
  constexpr int64_t kTwoWeeks = 14 * 86400;
  Value season = ValueTable{{"id", now / kTwoWeeks},
                            {"maitre_is_open", false},
                            {"debut", now / kTwoWeeks * kTwoWeeks},
                            {"fin", (now / kTwoWeeks + 1) * kTwoWeeks},
                            {"money_time", 0},
                            {"shouldFinish", 0}};
  return ValueTable{{"jid", player["id"]}, {"ligue", 1},       {"division", 1},        {"points", 0},
                    {"last_moved", 0},     {"season", season}, {"match_classement", 0}};
}

// The first level of each character.
static ValueList CardsToDisplay(const World& world) {
  ValueList ids;
  for (size_t i = 0; i < world.data["characters"].Size(); ++i) ids.emplace_back(CardId(i, 1));
  return ids;
}

static ValueList Boosters(const World& world) {
  ValueList boosters;
  for (const Value& own : world.data["boosters"].AsList()) {
    ValueTable booster = world.data["every_booster"].AsTable();
    for (auto& [key, value] : own.AsTable()) booster.Set(key, value);
    boosters.emplace_back(std::move(booster));
  }
  return boosters;
}

static ValueTable StartUpData(GatewayCall& call) {
  const World& world = call.world;
  const ValueTable& player = *call.player;
  ValueTable reply = Catalogue(world, call.language);
  reply.Set("success", true);
  reply.Set("time", engine::DateTime::UtcNow().UnixSeconds());
  reply.Set("lang", call.language);
  reply.Set("client_informations", ClientInformations(call, call.Text(0)));
  reply.Set("player", Account(player));
  for (const char* key : {"player_currencies", "player_items", "cartes_player", "decks"})
    reply.Set(key, player[key]);
  reply.Set("urls", ValueTable{{"registerGPNS", world.url + "registerGPNS.php"}});
  reply.Set("cartes_display", CardsToDisplay(world));
  reply.Set("boosters", Boosters(world));
  reply.Set("cache_reset_timestamps", Value::List());
  reply.Set("ligues", Leagues(world));
  reply.Set("ligue_player", PlayerLeague(player));
  for (const char* key :
       {"defines", "access", "currencies", "emotes", "items", "items_rarities", "items_tag_definitions",
        "items_card_slots_schema", "items_level_multipliers", "items_upgrade_costs", "items_recycle_gains",
        "items_detach_costs", "loading_screens", "localizations", "internet_check"})
    reply.Set(key, world.data[key]);
  return reply;
}

// In Vorn, for each character's highest level.
static Value HighestLevelPrices(const World& world) {
  ValueTable prices;
  const Value& characters = world.data["characters"];
  for (size_t i = 0; i < characters.Size(); ++i)
    prices.Set(std::to_string(i + 1), 50 * characters[i]["rarity"].AsInt());
  return prices;
}

static ValueTable MainMenuData(GatewayCall& call) {
  const ValueTable& player = *call.player;
  return Success(
      {{"wonGamesCount", player["wonGamesCount"]},
       {"lostGamesCount", player["lostGamesCount"]},
       {"drawGamesCount", player["drawGamesCount"]},
       {"banniereInfos", ValueTable{{"bannieres", call.world.data["banners"]}}},
       {"achatGemme", HighestLevelPrices(call.world)},
       {"ligue_player", ValueTable{{"ligue", 1}, {"points", 0}, {"ptsLigue", 0}, {"first", false}}},
       {"client_informations", ClientInformations(call, call.Text(1))}});
}

void AddLoadCalls(GatewayActions& actions) {
  actions["Load_get_datas"] = {StartUpData};
  actions["Load_on_load_welcome"] = {MainMenuData};
}

}  // namespace server
