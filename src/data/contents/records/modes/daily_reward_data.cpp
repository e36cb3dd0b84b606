/*
 * Turns the daily reward reply into one record. The streak and the calendar are read whether or
 * not the reply reports success, and today's rewards only when it does. One helper reads each
 * calendar entry and bonus, and gives nothing for a type other than cash.
 */
#include "data/contents/records/modes/daily_reward_data.hpp"

namespace AshvarKradel::Contents {

using engine::Value;

static std::optional<DailyRewardData> ReadReward(const Value& reward) {
  if (reward["type"] != Value("cash")) return {};
  return DailyRewardData{Networking::Http::HttpResponseDataBase::ReadInt(reward["amount"])};
}

DailyRewardSystemData DailyRewardSystemData::Deserialize(const Value& raw) {
  DailyRewardSystemData data;
  if (!raw.IsTable()) return data;
  ReadFields(raw.AsTable(), {{"consecutive_days_reward", data.ConsecutiveReward},
                             {"consecutive_days", data.ConsecutiveDays},
                             {"success", data.Success},
                             {"next_check", data.NextTimeToCheck}});
  const Value& calendar = raw["dailyRewards"];
  // An entry that is not cash is left out and later ones move up: from cash, other, cash the list
  // holds two, and index 1 is the third day's.
  for (size_t day = 0; calendar.IsList() && day < calendar.Size(); ++day)
    if (auto reward = ReadReward(calendar[day])) data.AllDailyRewards.push_back(*reward);
  data.DailyRewardBonusDay5 = ReadReward(raw["bonus5"]);
  if (!data.Success) return data;
  data.TodayRewards = ReadReward(raw["daily"]);
  data.TodayRewardBonus = ReadReward(raw["bonus"]);
  ReadFields(raw.AsTable(), {{"seals", data.TodaySeals, Strays::Skipped}});
  return data;
}

}  // namespace AshvarKradel::Contents
