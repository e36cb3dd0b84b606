#include "server/shop/openings.hpp"
#include "server/shop/prizes.hpp"
#include "server/shop/shop.hpp"
#include "server/world/finished_match.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

// A player has one "chest", that of the last victory: its "id", the "boxes" that it shows and those that are
// "left". Fetching it takes a key and opens the free box, whose "reward" is kept for a repeat.
//
// Its openings carry no balances: the client adds the gains to its own when the player collects them.
namespace server {

static void GiveChest(World& world, ValueTable& player) {
  ValueList boxes;
  for (const Value& draw : world.data["chest_boxes"].AsList())
    boxes.push_back(DrawPrize(world, player, draw));
  int32_t id = CountOf(player["chest"]["id"]) + 1;
  player.Set("chest", ValueTable{{"id", id}, {"boxes", boxes}, {"left", boxes}});
}

static ValueTable ContentOf(const Value& box) {
  const std::string& type = box["type"].AsText();
  if (type == "currency") return {{"type", "cash"}, {"ligue", false}, {"value", box["quantity"]}};
  if (type == "seal") return {{"type", "maquette"}, {"value", box["id_seal"]}, {"nb", box["quantity"]}};
  return {{"type", type}, {"value", type == "card" ? box["id_card"] : box["id_booster"]}};
}

// The client knows Vorn and items only from the free box; from others they come in a booster.
static ValueTable AsChestReward(const ValueTable& opening, const Value& boosterId, bool isFree) {
  int32_t status = opening["status"].AsInt();
  if (status <= BOOSTER_STATUS_XP_UPGRADABLE) return {{"type", "card"}, {"boosterInfos", opening}};
  if (status == BOOSTER_STATUS_CASH) return {{"type", "cash"}, {"value", opening["gain"]}};
  if (status == BOOSTER_STATUS_CADRE) return {{"type", "maquette"}, {"cadreInfo", opening}};
  if (status == BOOSTER_STATUS_BONUS_DIE) return {{"type", "cardBonusDice"}, {"boosterInfos", opening}};
  if (status == BOOSTER_STATUS_EFFECT) return {{"type", "effect"}, {"boosterInfos", opening}};
  if (isFree && status == BOOSTER_STATUS_COINS) return {{"type", "coins"}, {"value", opening["gain"]}};
  if (isFree && status == BOOSTER_STATUS_ITEM)
    return {{"type", "item"}, {"item_id", opening["item_id"]}, {"gain", opening["gain"]}};
  return {{"type", "booster"}, {"value", boosterId}, {"boosterInfos", opening}};
}

static ValueTable OpenBox(World& world, ValueTable& player, bool isFree) {
  ValueList& left = player["chest"]["left"].AsList();
  auto chosen = left.begin() + RollLuck(world, int32_t(left.size()));
  Value box = *chosen, boosterId = box["id_booster"];
  left.erase(chosen);
  if (boosterId.IsNone()) return AsChestReward(OpenPrizes(world, player, {box}), boosterId, isFree);
  ValueTable opening = OpenBooster(world, player, boosterId.AsInt());
  if (box["type"] == Value("booster"))
    return {{"type", "booster"}, {"value", boosterId}, {"boosterInfos", opening}};
  return {
      {"type", "jackpot"}, {"value", boosterId}, {"jackpotInfos", AsChestReward(opening, boosterId, isFree)}};
}

static ValueTable FetchChest(GatewayCall& call) {
  ValueTable& player = *call.player;
  ValueTable reply = Success({{"result", true}, {"shouldDisplayAd", false}, {"adType", ""}});
  reply.Set("energy_infos", player["energyInfos"]);
  if (!player["chest"].IsTable()) return reply;
  ValueTable& chest = player["chest"].AsTable();
  if (!chest.Has("reward")) {
    if (!PayKeys(call.world, player, 1)) {
      reply.Set("result", false);
      return reply;
    }
    chest.Set("reward", OpenBox(call.world, player, true));
  }
  ValueList contents;
  for (const Value& box : chest["boxes"].AsList()) contents.emplace_back(ContentOf(box));
  reply.Set("coffre_infos",
            ValueTable{{"id", chest["id"]}, {"contenu", contents}, {"reward", chest["reward"]}});
  return reply;
}

static ValueTable OpenPaidBox(GatewayCall& call) {
  ValueTable& player = *call.player;
  Value chest = player["chest"];
  if (chest["id"] != call.parameters[0] || chest["reward"].IsNone() || chest["left"].Size() == 0)
    return Refusal(call, "_SERVER_REFUSES");
  if (!Pay(player, Currency::Hard, Setting(call.world, "COFFRE_PRIX_VORN"))) return Refusal(call, kTooPoor);
  Value paid = ValueTable{{"coins", player["coins"]}};  // before the reward
  return Success({{"playerInfos", paid}, {"contenu", OpenBox(call.world, player, false)}});
}

static void RewardVictory(MatchEnd& end) {
  bool hasEarnedOne = end.match.mode == "pve" && end.own.outcome == Outcome::Win;
  end.own.result.Set("reward", hasEarnedOne);
  if (hasEarnedOne) GiveChest(end.world, end.player);
}

// True for one like any other, or the list of its boxes.
static void SetChest(World& world, ValueTable& player, const Value& boxes) {
  GiveChest(world, player);
  if (!boxes.IsList()) return;
  for (const char* key : {"boxes", "left"}) player["chest"].AsTable().Set(key, ValueList(boxes.AsList()));
}

void AddChests(Features& features) {
  features.calls.Add("Coffres_getCoffre", FetchChest);
  features.calls.Add("Coffres_ouvrir_coffre", OpenPaidBox);
  features.matchEnded.push_back(RewardVictory);
  features.states.Add("chest", SetChest);
}

}  // namespace server
