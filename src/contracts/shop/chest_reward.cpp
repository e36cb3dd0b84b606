/*
 * Lets each kind of chest content and reward describe itself for display by filling a LootStruct
 * through a virtual call. What a kind doesn't set keeps the value it had, so the struct should be
 * a fresh one.
 */
#include "contracts/shop/chest_reward.hpp"

#include <algorithm>

#include "contracts/shop/loot.hpp"

namespace AshvarKradel::Contents {

using zolvek::ui::loot::LootStruct;
using zolvek::ui::loot::LootType;

// Leaves IsAmountShown alone, so cards and boosters appear without a number.
static void ShowThing(LootStruct& loot, LootType type, int32_t id) {
  loot.Type = type;
  loot.Id = std::to_string(id);
}

static void ShowAmount(LootStruct& loot, LootType type, int32_t amount) {
  loot.Type = type;
  loot.Amount = amount;
  loot.IsAmountShown = true;
}

ChestContent::~ChestContent() = default;

void ChestContentBooster::FillLootStruct(LootStruct& loot) const {
  ShowThing(loot, LootType::BOOSTER, BoosterId);
}

void ChestContentCard::FillLootStruct(LootStruct& loot) const {
  ShowThing(loot, LootType::CARD, CardId);
}

void ChestContentSealFragments::FillLootStruct(LootStruct& loot) const {
  ShowThing(loot, LootType::SEAL, SealId);
  // Adds the number to the id set above. Both calls must name SEAL, since the second one writes
  // the type again.
  ShowAmount(loot, LootType::SEAL, FragmentsQuantity);
}

void ChestContentSoftCurrency::FillLootStruct(LootStruct& loot) const {
  ShowAmount(loot, LootType::SOFT, Quantity);
}

ChestReward::~ChestReward() = default;

void ChestRewardBooster::FillLootStruct(LootStruct& loot) const {
  ShowThing(loot, LootType::BOOSTER, BoosterId);
}

void ChestRewardJackpotBooster::FillLootStruct(LootStruct& loot) const {
  // Shows the jackpot booster itself; the Reward inside it isn't passed on here.
  ShowThing(loot, LootType::BOOSTER, BoosterId);
}

void ChestRewardHardCurrency::FillLootStruct(LootStruct& loot) const {
  ShowAmount(loot, LootType::HARD, Quantity);
}

void ChestRewardSoftCurrency::FillLootStruct(LootStruct& loot) const {
  ShowAmount(loot, LootType::SOFT, Quantity);
}

void ChestRewardSealFragments::FillLootStruct(LootStruct& loot) const {
  ShowThing(loot, LootType::SEAL, SealId);
  ShowAmount(loot, LootType::SEAL, GainedFragmentsQuantity);
  loot.CurrentPlayerAmount = CurrentFragmentsQuantity;
  loot.IsCurrentPlayerAmountShow = loot.IsAmountAnimate = true;
}

// A null entry is a box that has given nothing yet: three entries with one reward noted give true.
// An empty list gives false.
bool PlayerChest::CanBeLooted() const {
  return std::ranges::any_of(ObtainedRewards, [](const auto& reward) { return !reward; });
}

}  // namespace AshvarKradel::Contents
