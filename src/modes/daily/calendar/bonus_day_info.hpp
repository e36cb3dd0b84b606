#pragma once
#include <vector>

#include "contracts/modes/daily_reward.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::bonusDay {

// Fragments of one seal.
struct PinProductInfo {
  int32_t Amount = 0;
  sprites::Picture Icon;
};

// The days around today, as the calendar shows them.
struct BonusDayInfo {
  int32_t DayIndex = 0;  // today's cell
  std::vector<BonusProductInfo> Bonus;
  std::vector<PinProductInfo> Pins;
  int32_t FirstDayValue = 1;  // the day of the first cell

  // As many cells as the calendar has days. The one that ends a round of it has the bonus on top.
  static BonusDayInfo Around(int32_t today, const std::vector<AshvarKradel::Contents::DailyReward>& calendar,
                             int32_t bonus);

  int32_t GetCurrentDayAmount() const { return Bonus.empty() ? 0 : Bonus[DayIndex].Amount; }
  int32_t GetNextDayAmount() const;
  bool IsDayValidated(int32_t index) const { return DayIndex >= index; }
  int64_t DayOf(int32_t index) const { return int64_t(FirstDayValue) + index; }
  bool IsBonusDay(int32_t index) const { return DayOf(index) % std::ssize(Bonus) == 0; }
};

}  // namespace zolvek::ui::bonusDay

namespace zolvek::ui::controller {

struct BonusDayServerSceneParameter : ServerSceneParameter {
  bonusDay::BonusDayInfo BonusDayInfo;
};

}  // namespace zolvek::ui::controller
