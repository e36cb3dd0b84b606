#include "modes/achievements/statistic_system.hpp"

#include <algorithm>
#include <limits>

#include "engine/base/number_text.hpp"
#include "engine/format/json.hpp"

namespace zolvek::system::statistic {

// FNV-1a: the same in every run, so that saved data stays readable.
int32_t StatisticSystem::TransformToIdentifier(const std::string& statisticName) const {
  uint32_t hash = 2166136261;
  for (char letter : statisticName) hash = (hash ^ uint8_t(letter)) * 16777619;
  return int32_t(hash);
}

bool StatisticSystem::Exists(int32_t id) const {
  return std::ranges::count(_statistics, id, &StatisticInternal::Identifier) > 0;
}

int32_t StatisticSystem::ReadStatistic(int32_t id) const {
  auto statistic = std::ranges::find(_statistics, id, &StatisticInternal::Identifier);
  return statistic == _statistics.end() ? std::numeric_limits<int32_t>::min() : statistic->Value;
}

int32_t StatisticSystem::AddStatistic(const std::string& statisticName) {
  if (statisticName.empty())
    throw std::invalid_argument("You cannot add a no named statistic. statisticName is null.");
  if (Exists(statisticName))
    throw std::invalid_argument("You are trying to register a statistic that has already been registered : " +
                                statisticName);
  _statistics.push_back({TransformToIdentifier(statisticName)});
  return _statistics.back().Identifier;
}

void StatisticSystem::SetStatisticTo(int32_t id, int32_t newValue) {
  auto statistic = std::ranges::find(_statistics, id, &StatisticInternal::Identifier);
  if (statistic == _statistics.end())
    throw std::out_of_range("The statisticId isn't correct : no statistic with this id is in the system");
  *statistic = {id, newValue, true};
}

void StatisticSystem::AddToStatistic(int32_t id, int32_t valueToAdd) {
  auto statistic = std::ranges::find(_statistics, id, &StatisticInternal::Identifier);
  if (statistic != _statistics.end())
    statistic->Value = engine::CutToInt(double(statistic->Value) + valueToAdd);
}

bool StatisticSystem::RemoveStatistic(int32_t id) {
  return std::erase_if(_statistics, [id](auto& statistic) { return statistic.Identifier == id; }) > 0;
}

std::string StatisticSystem::SaveData() {
  engine::ValueList saved;
  for (StatisticInternal& statistic : _statistics) {
    statistic.IsDirty = false;
    saved.push_back(engine::Value::List({statistic.Identifier, statistic.Value}));
  }
  return engine::WriteJson(saved);
}

void StatisticSystem::LoadData(const std::string& bytes) {
  SetCurrentState(SystemState::INITIALIZING);
  engine::Value saved = engine::ParseJson(bytes, engine::JsonNumbers::Exact).value_or(nullptr);
  std::vector<StatisticInternal> loaded;
  for (const engine::Value& one : saved.AsList()) loaded.push_back({one[0].AsInt(), one[1].AsInt()});
  _statistics = std::move(loaded);
  SetCurrentState(SystemState::READY);
}

}  // namespace zolvek::system::statistic
