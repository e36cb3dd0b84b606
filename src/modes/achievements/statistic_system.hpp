#pragma once
#include "contracts/modes/achievements.hpp"
#include "system/registry/system_base.hpp"

namespace zolvek::system::statistic {

class StatisticSystem : public ASystem, public IStatisticUpdater, public IStatisticReader {
 public:
  StatisticSystem() { SetCurrentState(SystemState::INITIALIZING); }

  int32_t TransformToIdentifier(const std::string& statisticName) const override;
  bool Exists(int32_t id) const override;
  int32_t ReadStatistic(int32_t id) const override;
  int32_t AddStatistic(const std::string& statisticName) override;
  void SetStatisticTo(int32_t id, int32_t newValue) override;
  void AddToStatistic(int32_t id, int32_t valueToAdd) override;
  bool RemoveStatistic(int32_t id) override;

  // The same by their names.
  bool Exists(const std::string& name) const override { return Exists(TransformToIdentifier(name)); }
  int32_t ReadStatistic(const std::string& name) const override {
    return ReadStatistic(TransformToIdentifier(name));
  }
  void SetStatisticTo(const std::string& name, int32_t newValue) override {
    SetStatisticTo(TransformToIdentifier(name), newValue);
  }
  void AddToStatistic(const std::string& name, int32_t valueToAdd) override {
    AddToStatistic(TransformToIdentifier(name), valueToAdd);
  }
  bool RemoveStatistic(const std::string& name) override {
    return RemoveStatistic(TransformToIdentifier(name));
  }

  std::string SaveData();
  void LoadData(const std::string& bytes);  // throws when they aren't what was saved

 private:
  struct StatisticInternal {
    int32_t Identifier = 0, Value = 0;
    bool IsDirty = false;
  };
  std::vector<StatisticInternal> _statistics;
};

}  // namespace zolvek::system::statistic
