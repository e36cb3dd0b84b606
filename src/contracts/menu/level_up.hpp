#pragma once
#include "data/player/level_up_reward.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::controller {

// On the hub: the player has pressed the popup's button.
struct LevelUpEndMessage {};

}  // namespace zolvek::controller

namespace zolvek::ui::popupLevelUp {

using AshvarKradel::Contents::LevelUpRewardSettings;

struct LevelUpSceneParameter : controller::ServerSceneParameter {
  engine::Ref<AshvarKradel::Contents::RewardSpriteLibrary> _spriteLibrary;
  int32_t PlayerLevel = 0;
  std::vector<LevelUpRewardSettings> Rewards;

  LevelUpSceneParameter();
  void GenerateRewardsFrom(
      const std::vector<std::shared_ptr<AshvarKradel::Contents::Reward>>& levelupRewards);
};

}  // namespace zolvek::ui::popupLevelUp
