#include "server/menu/menu.hpp"
#include "server/world/goods.hpp"

namespace server {

// Takes him to the next level, and returns the coins that it brings.
static int32_t RewardNextLevel(const World& world, ValueTable& player) {
  constexpr int32_t kCashPerLevel = 50;
  RaiseLevel(player);
  int32_t cash = kCashPerLevel * LevelOf(player);
  Give(player, Currency::Cash, cash);
  FillUpKeys(world, player);
  return cash;
}

static ValueTable DescribeLevelUp(const ValueTable& player, int32_t cash) {
  ValueTable told{{"new_level", LevelOf(player)},
                  {"rewards", Value::List({Value::Table({{"type", "cash"}, {"amount", cash}}),
                                           Value::Table({{"type", "refill_pe"}})})}};
  CopyKeys(player, {"cash", "coins", "energyInfos", "xpInfos"}, told);
  return told;
}

static ValueTable RewardOnNewLevel(GatewayCall& call) {
  if (!NewLevel(*call.player)) return Refusal(call, "_SERVER_REFUSES");
  int32_t cash = RewardNextLevel(call.world, *call.player);
  ValueTable reply = DescribeLevelUp(*call.player, cash);
  reply.Set("success", true);
  return reply;
}

// Several levels at once are told as one.
static void AddLevelUp(GatewayCall& call, ValueTable& reply) {
  constexpr int kMostAtOnce = 100;
  int32_t cash = 0;
  for (int i = 0; i < kMostAtOnce && NewLevel(*call.player); ++i)
    cash += RewardNextLevel(call.world, *call.player);
  if (cash > 0) reply.Set("lvl_up", DescribeLevelUp(*call.player, cash));
}

void AddLevelUps(Features& features) {
  features.calls.Add("Player_rewardOnNewLevel", RewardOnNewLevel);
  features.menuReply.push_back(AddLevelUp);
}

}  // namespace server
