#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

struct DailyRewardSoftCurrencyData {
  int32_t Amount = 0;
};
using DailyRewardData = DailyRewardSoftCurrencyData;  // the only kind there is

struct DailyRewardSealData {
  int32_t SealId = 0, FragmentsQuantity = 0;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"id", SealId}, {"amount", FragmentsQuantity}});
  }
};

// For coming back many days in a row.
struct RewardConsecutiveDays {
  std::string MessageKey;
  int32_t Day = 0;
  std::string Type, Id;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"message", MessageKey}, {"day", Day}, {"type", Type}, {"id", Id}});
  }
};

// What a player gets for coming back each day.
struct DailyRewardSystemData {
  bool Success = false;         // there is something for today
  int32_t NextTimeToCheck = 0;  // in Unix seconds
  std::vector<DailyRewardData> AllDailyRewards;
  std::optional<DailyRewardData> DailyRewardBonusDay5;  // comes on top each time the calendar is through
  int32_t ConsecutiveDays = 0;
  std::optional<RewardConsecutiveDays> ConsecutiveReward;
  std::optional<DailyRewardData> TodayRewards, TodayRewardBonus;
  std::vector<DailyRewardSealData> TodaySeals;

  static DailyRewardSystemData Deserialize(const engine::Value& raw);  // empty when it is no table
};

}  // namespace AshvarKradel::Contents
