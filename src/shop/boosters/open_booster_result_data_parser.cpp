#include "shop/boosters/open_booster_result_data_parser.hpp"

#include <algorithm>

#include "data/contents/records/open_booster_result_data.hpp"
#include "data/player/local_player.hpp"
#include "engine/base/log.hpp"

namespace AshvarKradel::Contents {

using RewardPointer = std::shared_ptr<PlayerBoosterReward>;

template <class Reward>
static std::shared_ptr<Reward> RewardAfter(const OpenBoosterResultData& result) {
  return std::make_shared<Reward>(result.LastSoftCurrencyBalance, result.LastHardCurrencyBalance);
}

static RewardPointer RewardOf(const OpenBoosterResultCard& card) {
  auto reward = RewardAfter<PlayerBoosterRewardCard>(card);
  reward->CardId = card.CardId;
  reward->OwnedCardId = card.OwnedCardId;
  reward->CanRetry = card.CanRetry;
  reward->SellPrice = card.SellPrice;
  reward->Full = card.Full;
  reward->IsExperienceUpgradable = card.IsExperienceUpgradable;
  reward->IsLevelUpgradable = card.IsLevelUpgradable;
  reward->IsNewCard = card.IsNewCard;
  reward->IsOwnedCard = card.IsAlreadyOwned;
  return reward;
}

static RewardPointer RewardOf(const OpenBoosterResultSoftCurrency& cash) {
  auto reward = RewardAfter<PlayerBoosterRewardSoftCurrency>(cash);
  reward->Gains = cash.Gains;
  return reward;
}

static RewardPointer RewardOf(const OpenBoosterResultHardCurrency& coins) {
  auto reward = RewardAfter<PlayerBoosterRewardHardCurrency>(coins);
  reward->Gains = coins.Gains;
  return reward;
}

static RewardPointer RewardOf(const OpenBoosterResultExtraCardDices& die) {
  auto reward = RewardAfter<PlayerBoosterRewardCardExtraDice>(die);
  reward->CardId = die.CardId;
  return reward;
}

static RewardPointer RewardOf(const OpenBoosterResultPlayerEffect& effect) {
  auto reward = RewardAfter<PlayerBoosterRewardPlayerEffect>(effect);
  reward->RemainingTime = effect.RemainingTime;
  reward->FinishDate = effect.FinishDate;
  return reward;
}

static RewardPointer RewardOf(const OpenBoosterResultSeal& seal) {
  auto reward = RewardAfter<PlayerBoosterRewardSealFragments>(seal);
  reward->SealId = seal.SealId;
  reward->Current = seal.Current;
  reward->Gains = seal.Gains;
  reward->MaxFragments = seal.MaxFragments;
  return reward;
}

static RewardPointer RewardOf(const OpenBoosterResultItem& item) {
  auto reward = RewardAfter<PlayerBoosterRewardItem>(item);
  reward->ItemId = item.ItemId;
  reward->Amount = item.Gains;
  return reward;
}

static RewardPointer WithBalancesOf(const Player::ICurrenciesAccount* player, RewardPointer reward) {
  if (player) {
    reward->PreviousSoft = player->SoftCurrency();
    reward->PreviousHard = player->HardCurrency();
  }
  return reward;
}

static RewardPointer RewardOf(const OpenBoosterResultError& error, const Player::ICurrenciesAccount* player) {
  return WithBalancesOf(
      player, std::make_shared<PlayerBoosterRewardError>(
                  error.Alert.MessageKey, error.LastSoftCurrencyBalance, error.LastHardCurrencyBalance));
}

static RewardPointer RewardOf(const OpenBoosterResultMultipleBoosters& several,
                              const Player::ICurrenciesAccount* player) {
  auto reward = RewardAfter<PlayerBoosterRewardMultiple>(several);
  auto& parts = reward->Rewards;
  for (auto& result : several.SubBoostersResults)
    if (auto part = OpenBoosterResultDataParser::ParseReward(result.get(), player)) parts.push_back(part);
  if (parts.empty()) return WithBalancesOf(player, reward);
  reward->PreviousSoft = std::ranges::min(parts, {}, &PlayerBoosterReward::PreviousSoft)->PreviousSoft;
  reward->PreviousHard = std::ranges::min(parts, {}, &PlayerBoosterReward::PreviousHard)->PreviousHard;
  return reward;
}

RewardPointer OpenBoosterResultDataParser::ParseReward(const OpenBoosterResultData* result,
                                                       const Player::ICurrenciesAccount* localPlayer) {
  if (auto* card = dynamic_cast<const OpenBoosterResultCard*>(result)) return RewardOf(*card);
  if (auto* cash = dynamic_cast<const OpenBoosterResultSoftCurrency*>(result)) return RewardOf(*cash);
  if (auto* coins = dynamic_cast<const OpenBoosterResultHardCurrency*>(result)) return RewardOf(*coins);
  if (auto* die = dynamic_cast<const OpenBoosterResultExtraCardDices*>(result)) return RewardOf(*die);
  if (auto* effect = dynamic_cast<const OpenBoosterResultPlayerEffect*>(result)) return RewardOf(*effect);
  if (auto* seal = dynamic_cast<const OpenBoosterResultSeal*>(result)) return RewardOf(*seal);
  if (auto* item = dynamic_cast<const OpenBoosterResultItem*>(result)) return RewardOf(*item);
  if (auto* error = dynamic_cast<const OpenBoosterResultError*>(result)) return RewardOf(*error, localPlayer);
  if (auto* several = dynamic_cast<const OpenBoosterResultMultipleBoosters*>(result))
    return RewardOf(*several, localPlayer);
  if (result) engine::LogError("An opening has brought a kind of reward that nobody shows");
  return nullptr;
}

std::shared_ptr<PlayerBooster> OpenBoosterResultDataParser::ParsePlayerBooster(
    const OpenBoosterResultData& result, const Player::ICurrenciesAccount& localPlayer) {
  return std::make_shared<PlayerBooster>(OriginBooster::BOOSTER, ParseReward(&result, &localPlayer));
}

}  // namespace AshvarKradel::Contents
