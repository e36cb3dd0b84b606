#pragma once
#include <string>

#include "contracts/shop/chest_reward.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::loot {

enum class LootType { HARD = 0, SOFT = 1, CARD = 2, BOOSTER = 3, SEAL = 4 };

// What a box, or the loot popup, shows.
struct LootStruct {
  std::string Id;  // of the card, the booster or the seal
  LootType Type = LootType::HARD;
  std::shared_ptr<engine::Sprite> Sprite;
  int32_t Amount = 0;
  bool IsAmountShown = false, IsAmountAnimate = false;
  int32_t CurrentPlayerAmount = 0;  // what the player had before
  bool IsCurrentPlayerAmountShow = false;

  static LootStruct BuildFromChestReward(const AshvarKradel::Contents::ChestReward& reward);
  int32_t IdAsNumber() const;                      // 0 when it is none
  bool operator==(const LootStruct& other) const;  // whatever their sprites
};

struct LootBox {
  LootStruct Loot;
  bool IsBoxOpen = false;
};

struct LootPriceInfos {
  int32_t LootBoxPrice = 0;  // in hard currency, for each box after the first
};

// What the chest screen shows.
struct LootInfos {
  std::vector<LootBox> Loots;
  loot::LootPriceInfos LootPriceInfos;

  static LootInfos FromChest(const AshvarKradel::Contents::PlayerChest& chest);  // at the server's price
};

// What the loot popup shows.
struct InfosPopupLoot {
  LootStruct Loot;
  bool CanShowLootPreview = false;
  engine::Callback<> LootPreviewOnClickAction;
  bool AnimateLootOnOpen = false, AnimateLootOnClose = false;
  std::shared_ptr<engine::Sprite> Background;
  bool IsBackgroundShown = false, ShowDefaultBlackBackground = false;
  int32_t CardSellPrice = 0;
  std::shared_ptr<AshvarKradel::Contents::ChestReward> Reward;
  bool IsLootingAfterFight = false;

  static InfosPopupLoot FromReward(std::shared_ptr<AshvarKradel::Contents::ChestReward> reward,
                                   bool isLootingAfterFight);
};

}  // namespace zolvek::ui::loot

namespace zolvek::ui::controller {

class LootAfterFightServerScenesData : public ServerSceneParameter {
 public:
  loot::LootInfos Infos;
};

class PopupLootServerSceneData : public ServerSceneParameter {
 public:
  loot::InfosPopupLoot Infos;
};

}  // namespace zolvek::ui::controller
