#include "data/player/level_up_reward.hpp"

namespace AshvarKradel::Player {

using engine::Value;

std::vector<RewardLevelUpData> ReadLevelUpRewards(const Value& rewards) {
  std::vector<RewardLevelUpData> read;
  for (size_t i = 0; rewards.IsList() && i < rewards.Size(); ++i) {
    const Value& type = rewards[i]["type"];
    if (type == Value("refill_pe")) read.emplace_back(RewardLevelUpRefillEnergy());
    if (type != Value("cash")) continue;
    RewardLevelUpSoftCurrency cash;
    ReadFields(rewards[i].AsTable(), {{"amount", cash.Amount}});
    read.emplace_back(cash);
  }
  return read;
}

}  // namespace AshvarKradel::Player

namespace AshvarKradel::Contents {

RewardSpriteLibrary::~RewardSpriteLibrary() = default;
Reward::~Reward() = default;

std::shared_ptr<engine::Sprite> RewardSpriteLibrary::GetSpriteFor(RewardType type) const {
  for (auto& [spriteType, sprite] : _sprites)
    if (spriteType == type) return sprite;
  return nullptr;
}

LevelUpRewardSettings RewardSoftCurrency::GenerateLevelUpRewardSettings(
    const RewardSpriteLibrary& library) const {
  return {library.GetSpriteFor(RewardType::SOFT), std::to_string(Amount)};
}
LevelUpRewardSettings RewardRefillEnergy::GenerateLevelUpRewardSettings(
    const RewardSpriteLibrary& library) const {
  return {library.GetSpriteFor(RewardType::KEYS), "MAX"};
}
LevelUpRewardSettings RewardTrophy::GenerateLevelUpRewardSettings(const RewardSpriteLibrary& library) const {
  return {library.GetSpriteFor(RewardType::TROPHY), "+ 1"};
}

std::vector<std::shared_ptr<Reward>> GenerateRewards(const std::vector<Player::RewardLevelUpData>& rewards) {
  std::vector<std::shared_ptr<Reward>> shown;
  for (auto& reward : rewards)
    if (auto* cash = std::get_if<Player::RewardLevelUpSoftCurrency>(&reward))
      shown.push_back(std::make_shared<RewardSoftCurrency>(cash->Amount));
    else
      shown.push_back(std::make_shared<RewardRefillEnergy>());
  shown.push_back(std::make_shared<RewardTrophy>());
  return shown;
}

}  // namespace AshvarKradel::Contents
