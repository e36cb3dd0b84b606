#pragma once
#include "data/contents/records/booster_data.hpp"

namespace AshvarKradel::Data {

// What kind of reward a booster gives; cards unless it says otherwise.
enum class RewardType { DEFAULT, MULTIPLE, JACKPOT, SEALS, EXTRA_DICE, HARD, SOFT, DICE_SAVER, ITEM };

struct RewardTypeHelper {
  static RewardType ParseToRewardType(std::string_view word);
};

}  // namespace AshvarKradel::Data

namespace AshvarKradel::Contents {

// A booster of the catalogue: what the server says of it, with dates in place of its numbers of seconds.
struct Booster : BoosterData {
  int32_t Id = 0;
  Data::RewardType RewardType = Data::RewardType::DEFAULT;
  engine::DateTime EndTime, EndPeriodTime;  // the earliest date: there is none
  engine::TimeSpan PeriodDuration;

  void Read(const engine::ValueTable& table);
};

}  // namespace AshvarKradel::Contents
