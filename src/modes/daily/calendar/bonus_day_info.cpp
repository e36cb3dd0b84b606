#include "modes/daily/calendar/bonus_day_info.hpp"

#include <algorithm>

namespace zolvek::ui::bonusDay {

// Today stays in the middle once it has got there. After its last day the calendar goes on giving as much.
BonusDayInfo BonusDayInfo::Around(int32_t today,
                                  const std::vector<AshvarKradel::Contents::DailyReward>& calendar,
                                  int32_t bonus) {
  auto days = int32_t(calendar.size());
  today = std::max(today, 1);
  BonusDayInfo info;
  info.DayIndex = std::min(today - 1, days / 2);
  info.FirstDayValue = today - info.DayIndex;
  info.Bonus.resize(calendar.size());
  for (int32_t cell = 0; cell < days; ++cell) {
    info.Bonus[cell] = calendar[std::min<int64_t>(info.DayOf(cell), days) - 1].BuildInfo();
    if (info.IsBonusDay(cell)) info.Bonus[cell].Amount += bonus;
  }
  return info;
}

int32_t BonusDayInfo::GetNextDayAmount() const {
  return DayIndex + 1 < std::ssize(Bonus) ? Bonus[DayIndex + 1].Amount : GetCurrentDayAmount();
}

}  // namespace zolvek::ui::bonusDay
