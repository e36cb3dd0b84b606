#include "server/menu/menu.hpp"
#include "server/world/goods.hpp"

namespace server {

// Returns the soft currency that the next level brings.
static int32_t RewardNextLevel(const World& world, ValueTable& player) {
  constexpr int32_t kSoftPerLevel = 50;
  RaiseLevel(player);
  int32_t soft = kSoftPerLevel * LevelOf(player);
  Give(player, Currency::Soft, soft);
  FillUpKeys(world, player);
  return soft;
}

static ValueTable DescribeLevelUp(const ValueTable& player, int32_t soft) {
  ValueTable told{{"new_level", LevelOf(player)},
                  {"rewards", Value::List({Value::Table({{"type", "cash"}, {"amount", soft}}),
                                           Value::Table({{"type", "refill_pe"}})})}};
  CopyKeys(player, {"cash", "coins", "energyInfos", "xpInfos"}, told);
  return told;
}

static ValueTable RewardOnNewLevel(GatewayCall& call) {
  if (!NewLevel(*call.player)) return Refusal(call, "_SERVER_REFUSES");
  int32_t soft = RewardNextLevel(call.world, *call.player);
  ValueTable reply = DescribeLevelUp(*call.player, soft);
  reply.Set("success", true);
  return reply;
}

// Several levels at once are told as one.
static void AddLevelUp(GatewayCall& call, ValueTable& reply) {
  constexpr int kMostAtOnce = 100;
  int32_t soft = 0;
  for (int i = 0; i < kMostAtOnce && NewLevel(*call.player); ++i)
    soft += RewardNextLevel(call.world, *call.player);
  if (soft > 0) reply.Set("lvl_up", DescribeLevelUp(*call.player, soft));
}

void AddLevelUps(Features& features) {
  features.calls.Add("Player_rewardOnNewLevel", RewardOnNewLevel);
  features.menuReply.push_back(AddLevelUp);
}

}  // namespace server
