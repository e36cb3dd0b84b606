/*
 * Turns a booster's raw record into one with dates, a duration and a kind of reward. The base
 * class reads the table first, as the rest is derived from its fields.
 */
#include "contracts/shop/booster.hpp"

#include "engine/format/json.hpp"

namespace AshvarKradel {

Data::RewardType Data::RewardTypeHelper::ParseToRewardType(std::string_view word) {
  using enum RewardType;
  // Several words can share a kind: "seal", "seals" and "maquette" all give SEALS. The match is
  // exact, so "Seal" ends as DEFAULT.
  static constexpr std::pair<std::string_view, RewardType> kWords[] = {
      {"multiple", MULTIPLE}, {"jackpot", JACKPOT}, {"seal", SEALS},
      {"seals", SEALS},       {"maquette", SEALS},  {"cardBonusDice", EXTRA_DICE},
      {"coins", HARD},        {"cash", SOFT},       {"effect", DICE_SAVER},
      {"item", ITEM}};
  for (auto& [known, type] : kWords)
    if (word == known) return type;
  return DEFAULT;
}

static engine::DateTime DateOrNone(int32_t unixSeconds) {
  return unixSeconds > 0 ? engine::DateTime::FromUnixSeconds(unixSeconds) : engine::DateTime::Min();
}

void Contents::Booster::Read(const engine::ValueTable& table) {
  BoosterData::Read(table);
  Id = ID;
  // Text that can't be parsed gives an empty value here instead of an error.
  engine::Value entries = engine::ParseJson(JsonEntries).value_or(engine::Value());
  if (auto* word = entries["rewardType"].Text())
    RewardType = Data::RewardTypeHelper::ParseToRewardType(*word);
  EndTime = DateOrNone(BoosterData::EndTime);
  EndPeriodTime = DateOrNone(BoosterData::EndPeriodTime);
  // The record counts in hours: 2 becomes 7200 seconds. The base's name is spelled out because the
  // member here hides it.
  PeriodDuration = engine::TimeSpan::FromSeconds(BoosterData::PeriodDuration * 3600.0);
}

}  // namespace AshvarKradel
