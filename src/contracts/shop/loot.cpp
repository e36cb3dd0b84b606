/*
 * Turns chest contents and rewards into what the chest screen and the loot popup show. A
 * LootStruct starts with its defaults, the content or reward fills it, and the screen's structure
 * is built around the result.
 */
#include "contracts/shop/loot.hpp"

#include <charconv>
#include <tuple>

#include "data/variables/i_remote_variable_service.hpp"
#include "system/registry/registry.hpp"

namespace zolvek::ui::loot {

using AshvarKradel::Contents::ChestReward;

LootStruct LootStruct::BuildFromChestReward(const ChestReward& reward) {
  LootStruct loot;
  reward.FillLootStruct(loot);
  return loot;
}

// Digits at the start are enough: "12a" gives 12. With none there, or a number too big for the
// type, from_chars leaves the 0.
int32_t LootStruct::IdAsNumber() const {
  int32_t number = 0;
  std::from_chars(Id.data(), Id.data() + Id.size(), number);
  return number;
}

bool LootStruct::operator==(const LootStruct& other) const {
  auto compared = [](const LootStruct& loot) {
    return std::tie(loot.Id, loot.Type, loot.Amount, loot.IsAmountShown, loot.IsAmountAnimate,
                    loot.CurrentPlayerAmount, loot.IsCurrentPlayerAmountShow);
  };
  return compared(*this) == compared(other);
}

LootInfos LootInfos::FromChest(const AshvarKradel::Contents::PlayerChest& chest) {
  LootInfos infos;
  for (auto& content : chest.AvailableRewards) {
    // A box is added even for a null content, so that boxes and slots keep the same indexes.
    LootBox& box = infos.Loots.emplace_back();
    if (content) content->FillLootStruct(box.Loot);
  }
  auto variables = system::Get<AshvarKradel::Data::IRemoteVariableService>();
  infos.LootPriceInfos.LootBoxPrice = variables->Get<int32_t>("COFFRE_PRIX_VORN", 19);
  return infos;
}

// The reward must not be null. Its kind decides the look: a seal is animated on a black
// background, a booster gets neither.
InfosPopupLoot InfosPopupLoot::FromReward(std::shared_ptr<ChestReward> reward, bool isLootingAfterFight) {
  LootStruct loot = LootStruct::BuildFromChestReward(*reward);
  return {.Loot = loot,
          .AnimateLootOnOpen = loot.Type == LootType::SEAL,
          .ShowDefaultBlackBackground = loot.Type != LootType::CARD && loot.Type != LootType::BOOSTER,
          .Reward = std::move(reward),
          .IsLootingAfterFight = isLootingAfterFight};
}

}  // namespace zolvek::ui::loot
