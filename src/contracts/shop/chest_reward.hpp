#pragma once
#include <cstdint>
#include <memory>
#include <vector>

namespace zolvek::ui::loot {
struct LootStruct;
}

namespace AshvarKradel::Contents {

struct PlayerBooster;

// ---- what a chest shows that it holds

struct ChestContent {
  virtual ~ChestContent();
  virtual void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const = 0;
};

struct ChestContentBooster : ChestContent {
  int32_t BoosterId = 0;
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

struct ChestContentJackpotBooster : ChestContentBooster {};

struct ChestContentCard : ChestContent {
  int32_t CardId = 0;
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

struct ChestContentSealFragments : ChestContent {
  int32_t SealId = 0, FragmentsQuantity = 0;
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

struct ChestContentSoftCurrency : ChestContent {
  bool ObtainByLeague = false;
  int32_t Quantity = 0;
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

// ---- what one of its boxes gave, or a league's season

struct ChestReward {
  virtual ~ChestReward();
  virtual void FillLootStruct(zolvek::ui::loot::LootStruct&) const {}
  // What goes straight to the reveal. Null for the kinds that the loot popup shows.
  virtual std::shared_ptr<PlayerBooster> BoosterToReveal() const { return nullptr; }
};

struct ChestRewardBooster : ChestReward {
  int32_t BoosterId = 0;
  std::shared_ptr<PlayerBooster> BoosterHolder;
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

struct ChestRewardJackpotBooster : ChestReward {
  int32_t BoosterId = 0;
  std::shared_ptr<ChestReward> Reward;  // inside it; may be none
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

struct ChestRewardHardCurrency : ChestReward {
  int32_t Quantity = 0;
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

struct ChestRewardSoftCurrency : ChestReward {
  int32_t Quantity = 0;
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

struct ChestRewardSealFragments : ChestReward {
  int32_t SealId = 0;
  int32_t GainedFragmentsQuantity = 0, CurrentFragmentsQuantity = 0, MaxFragments = 0;
  void FillLootStruct(zolvek::ui::loot::LootStruct& loot) const override;
};

struct RevealedChestReward : ChestReward {
  std::shared_ptr<PlayerBooster> BoosterHolder;
  std::shared_ptr<PlayerBooster> BoosterToReveal() const override { return BoosterHolder; }
};
struct ChestRewardCard : RevealedChestReward {};
struct ChestRewardCardExtraDice : RevealedChestReward {};
struct ChestRewardPlayerEffect : RevealedChestReward {};
struct ChestRewardItem : RevealedChestReward {};

// The chest that a fight has earned.
struct PlayerChest {
  int32_t Id = 0;
  std::vector<std::shared_ptr<ChestContent>> AvailableRewards;  // one for each slot
  std::vector<std::shared_ptr<ChestReward>> ObtainedRewards;    // as many; only the free one is noted here

  bool CanBeLooted() const;
};

}  // namespace AshvarKradel::Contents
