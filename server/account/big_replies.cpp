#include "server/account/account.hpp"
#include "server/friends/recruits.hpp"

namespace server {

static Value ClientInformations(const GatewayCall& call, const std::string& client) {
  return ValueTable{{"client", client},
                    {"min_version", call.world.minimumClientVersion},
                    {"update_url", call.world.url + "update"}};
}

// The player's ways to log in.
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
       {"id",       "token",         "pseudo",         "tmpPseudo",      "avatar",
        "tutoriel", "nbTrophee",     "volume_fx",      "volume_music",   "sound_mute",
        "cash",     "coins",         "nbNewBoosters",  "nbNewCards",     "diceSaverModeFinishTime",
        "admin",    "wonGamesCount", "lostGamesCount", "drawGamesCount", "tmpparrain",
        "xpInfos",  "energyInfos"})
    account.Set(key, player[key]);
  account.Set("code_parrainage", ReferralCodeOf(player));
  return account;
}

static ValueTable StartUpData(GatewayCall& call) {
  const World& world = call.world;
  ValueTable reply = Success({{"time", world.Now()},
                              {"lang", call.language},
                              {"client_informations", ClientInformations(call, call.Text(0))},
                              {"player", Account(*call.player)},
                              {"player_currencies", (*call.player)["player_currencies"]},
                              {"urls", ValueTable{{"registerGPNS", world.url + "registerGPNS.php"}}},
                              {"cache_reset_timestamps", Value::List()}});
  CopyKeys(world.data.AsTable(), {"defines", "access", "currencies", "localizations", "internet_check"},
           reply);
  for (auto* share : AllFeatures().startUpReply) share(call, reply);
  return reply;
}

static ValueTable MainMenuData(GatewayCall& call) {
  ValueTable reply = Success({{"client_informations", ClientInformations(call, call.Text(1))}});
  CopyKeys(*call.player, {"wonGamesCount", "lostGamesCount", "drawGamesCount"}, reply);
  for (auto* share : AllFeatures().menuReply) share(call, reply);
  return reply;
}

void AddBigReplies(Features& features) {
  features.calls.Add("Load_get_datas", StartUpData);
  features.calls.Add("Load_on_load_welcome", MainMenuData);
}

}  // namespace server
