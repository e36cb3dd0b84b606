#include "engine/base/base64.hpp"
#include "server/energy.hpp"
#include "server/json_gateway.hpp"
#include "server/world.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

// ---- balances and keys

static ValueTable Cash(GatewayCall& call) {
  return Success({{"cash", (*call.player)["cash"]}, {"coins", (*call.player)["coins"]}});
}

static ValueTable Energy(GatewayCall& call) {
  ValueTable reply = (*call.player)["energyInfos"].AsTable();
  reply.Set("success", true);
  return reply;
}

static ValueTable BuyEnergy(GatewayCall& call) {
  int32_t rest =
      (*call.player)["coins"].AsInt() - call.world.data["defines"]["COUT_ENERGIE_REFILL_VORN"].AsInt();
  if (rest < 0) return Refusal(call, "_SERVER_REFUSES");
  call.player->Set("coins", rest);
  FillUpEnergy(*call.player);
  return Success({{"coins", rest}, {"energyInfos", (*call.player)["energyInfos"]}});
}

static ValueTable LevelUp(GatewayCall& call) {
  constexpr int32_t kCashPerLevel = 50, kXpPerLevel = 100;
  ValueTable& player = *call.player;
  ValueTable& xp = player["xpInfos"].AsTable();
  if (xp["xp"].AsInt() < xp["xp_max"].AsInt()) return Refusal(call, "_SERVER_REFUSES");
  int32_t level = xp["niveau"].AsInt() + 1, cash = kCashPerLevel * level;
  xp.Set("niveau", level);
  xp.Set("xp_min", xp["xp_max"]);
  xp.Set("xp_max", xp["xp_max"].AsInt() + kXpPerLevel * level);
  player.Set("cash", player["cash"].AsInt() + cash);
  FillUpEnergy(player);
  return Success({{"cash", player["cash"]},
                  {"coins", player["coins"]},
                  {"new_level", level},
                  {"energyInfos", player["energyInfos"]},
                  {"xpInfos", xp},
                  {"rewards", Value::List({Value::Table({{"type", "cash"}, {"amount", cash}}),
                                           Value::Table({{"type", "refill_pe"}})})}});
}

// ---- name and picture

static ValueTable ChangeNickname(GatewayCall& call) {
  std::string nickname = call.Text(0);
  const char* refusal = call.world.players.RefusalOfNickname(nickname, call.player);
  if (refusal) return {{"success", false}, {"message", refusal}};
  call.player->Set("pseudo", nickname);
  call.player->Set("tmpPseudo", "");
  call.player->Set("tmpparrain", call.Text(1));
  return Success();
}

// A new one has a new name, so that nobody keeps the old one.
static ValueTable ChangeAvatar(GatewayCall& call) {
  auto picture = engine::FromBase64(call.Text(1));
  if (!picture || picture->empty()) return Refusal(call, "_SERVER_REFUSES");
  ValueTable& player = *call.player;
  int32_t number = player.Has("avatar_number") ? player["avatar_number"].AsInt() + 1 : 1;
  std::string name = "p" + std::to_string(player["id"].AsInt()) + "_" + std::to_string(number) +
                     (call.parameters[0] == Value(true) ? ".jpg" : ".png");
  player.Set("avatar_number", number);
  player.Set("avatar_picture", call.Text(1));
  player.Set("avatar", "avatar://custom/" + name);
  return Success({{"avatar", player["avatar"]}});
}

static ValueTable RemoveAvatar(GatewayCall& call) {
  call.player->Set("avatar", "");
  call.player->Remove("avatar_picture");
  return Success();
}

// ---- settings

template <const char* const& key>
static ValueTable Keep(GatewayCall& call) {
  call.player->Set(key, call.parameters[0]);
  return Success();
}
static const char *const kMute = "sound_mute", *const kMusic = "volume_music", *const kEffects = "volume_fx";

// ---- others

static Value BaseInfos(const ValueTable& player) {
  int32_t won = player["wonGamesCount"].AsInt(), lost = player["lostGamesCount"].AsInt(),
          draw = player["drawGamesCount"].AsInt();
  return Value::Table({{"nb_partie", won + lost + draw},
                       {"nb_gagne", won},
                       {"nb_perdu", lost},
                       {"nb_draw", draw},
                       {"niveau", player["xpInfos"]["niveau"]},
                       {"inscription", "2024-01-01"},
                       {"action", engine::DateTime::UtcNow().Format("%Y-%m-%d")},
                       {"pays", "FR"}});
}

static Value ActiveDeck(const ValueTable& player) {
  const Value& decks = player["decks"];
  Value deck = Value::List();
  for (const Value& card :
       decks["decks"][std::to_string(decks["active_deck"].AsInt())]["card_slots"].AsList())
    deck.AsList().push_back(Value::Table({{"id_carte", card}, {"type_cadre", -1}, {"nb_dice_bonus", 0}}));
  return deck;
}

static ValueTable Profile(GatewayCall& call) {
  const Value& which = call.parameters[0];
  const ValueTable* player = call.world.players.OfId((which.IsTable() ? which["id"] : which).AsInt());
  if (!player) return Refusal(call, "_SERVER_REFUSES");
  const ValueTable& of = *player;
  Value collection = Value::List();
  for (auto& [id, card] : of["cartes_player"].AsTable()) collection.AsList().push_back(card["id_carte"]);
  Value league =
      ValueTable{{"ligue", 1},    {"division", 1}, {"points", 0}, {"last_moved", 0}, {"match_classement", 0},
                 {"position", 1}, {"nom", "I"}};
  ValueTable reply = Success({{"infosBase", BaseInfos(of)},
                              {"nbAmis", 0},
                              {"collection", collection},
                              {"id_joueur_cloned", of["id"]},
                              {"deck", ActiveDeck(of)},
                              {"trophee", Value::Table({{"nb", of["nbTrophee"]}, {"max", 100}})},
                              {"ligue", league},
                              {"ligue_histo", Value::List()}});
  for (const char* record : {"nb_kills", "max_degats", "cumul_degats"})  // nobody has fought yet
    reply.Set(record, ValueTable{{"id_carte", collection[0]}, {record, 0}});
  return reply;
}

static ValueTable FindPlayers(GatewayCall& call) {
  Value found = Value::List();
  for (const Value& player : call.world.players.All()) {
    auto* nickname = player["pseudo"].Text();
    if (nickname && nickname->find(call.Text(0)) != std::string::npos)
      found.AsList().push_back(
          Value::Table({{"id", player["id"]}, {"pseudo", *nickname}, {"type", "mobile"}}));
  }
  return Success({{"pseudo", call.Text(0)}, {"joueurs", found}});
}

void AddPlayerCalls(GatewayActions& actions) {
  actions["Player_cashCheck"] = {Cash};
  actions["Player_energyCheck"] = {Energy};
  actions["Player_energyAchat"] = {BuyEnergy};
  actions["Player_rewardOnNewLevel"] = {LevelUp};
  actions["Player_changePseudo"] = {ChangeNickname};
  actions["Player_newAvatar"] = {ChangeAvatar};
  actions["Player_removeAvatar"] = {RemoveAvatar};
  actions["Player_setMute"] = {Keep<kMute>};
  actions["Player_setVolumeMusic"] = {Keep<kMusic>};
  actions["Player_setVolumeFx"] = {Keep<kEffects>};
  actions["Player_getPlayerProfil"] = {Profile};
  actions["Load_get_pseudos"] = {FindPlayers};
}

}  // namespace server
