#include "contracts/menu/level_up.hpp"

#include "skin/sprites/sprites.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::popupLevelUp {

using namespace AshvarKradel::Contents;

LevelUpSceneParameter::LevelUpSceneParameter() : _spriteLibrary(&Parameter<RewardSpriteLibrary>()) {
  _spriteLibrary->_sprites = {{RewardType::SOFT, sprites::Coin()},
                              {RewardType::HARD, sprites::Vorn()},
                              {RewardType::KEYS, sprites::Key()},
                              {RewardType::TROPHY, sprites::Trophy()}};
}

void LevelUpSceneParameter::GenerateRewardsFrom(const std::vector<std::shared_ptr<Reward>>& levelupRewards) {
  Rewards.clear();
  for (auto& reward : levelupRewards)
    Rewards.push_back(reward->GenerateLevelUpRewardSettings(*_spriteLibrary));
}

}  // namespace zolvek::ui::popupLevelUp
