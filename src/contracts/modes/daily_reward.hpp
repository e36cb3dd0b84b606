#pragma once
#include "data/player/seal_stock.hpp"

namespace zolvek::ui::bonusDay {

// What one cell of the calendar shows.
struct BonusProductInfo {
  int32_t Amount = 0;
};

// On the hub: the coins of the accepted reward have arrived.
struct DailyRewardEarnedMessage {};
// On the hub: the menu has its fresh data, and the calendar may close.
struct DailyRewardEarnedAcknowledgmentMessage {};

}  // namespace zolvek::ui::bonusDay

namespace AshvarKradel::Contents {

struct DailyReward {
  int32_t Amount = 0;

  zolvek::ui::bonusDay::BonusProductInfo BuildInfo() const { return {Amount}; }
};
using DailyRewardSoftCurrency = DailyReward;

struct DailyRewardSealFragments : DailyReward {
  SealState Seal = SealState::NONE;
};

// All that waits today.
struct DailyRewardPackage {
  std::optional<DailyReward> Reward, BonusReward;
  std::vector<DailyRewardSealFragments> SealsReward;
};

}  // namespace AshvarKradel::Contents
