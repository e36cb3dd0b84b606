#pragma once
#include "engine/object/asset.hpp"

namespace zolvek::system::statistic {

struct StatisticConfiguration : engine::Asset {
  std::string StatisticIdentifier;  // its name
};
using StatisticConfigurations = std::vector<engine::Ref<StatisticConfiguration>>;

struct StatisticSystemConfiguration : engine::Asset {
  StatisticConfigurations Statistics;
};

}  // namespace zolvek::system::statistic

namespace zolvek::system::achievement {

struct AchievementConfiguration : engine::Asset {
  std::string AchievementIdentifier;  // as the phone knows it
  float ValueToReach = 0;
  statistic::StatisticConfigurations StatisticsToUse;
};

struct AchievementSystemConfiguration : engine::Asset {
  std::vector<engine::Ref<AchievementConfiguration>> Configurations;
};

// Sets up many achievements alike.
struct AchievementConfigurationHelper : engine::Asset {
  statistic::StatisticConfigurations _statisticsToPutInAchievements;
  std::vector<engine::Ref<AchievementConfiguration>> _achievements;
  float _maxValueForAchievement = 1;

  void SetStatisticsToAllAchievements() {
    for (auto& achievement : _achievements) {
      if (!achievement) continue;
      achievement->StatisticsToUse = _statisticsToPutInAchievements;
      achievement->ValueToReach = _maxValueForAchievement;
    }
  }
};

}  // namespace zolvek::system::achievement
