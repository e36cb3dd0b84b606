#include "modes/achievements/system_launcher.hpp"

namespace zolvek::system {

void SystemLauncher::Launch(
    const statistic::StatisticConfigurations& statistics,
    const std::vector<engine::Ref<achievement::AchievementConfiguration>>& achievements) {
  for (auto& statistic : statistics) _statisticSystem.AddStatistic(statistic->StatisticIdentifier);
  std::vector<achievement::AchievementSkeleton> skeletons;
  for (auto& achievement : achievements) {
    std::vector<int32_t> identifiers;
    for (auto& statistic : achievement->StatisticsToUse)
      identifiers.push_back(_statisticSystem.TransformToIdentifier(statistic->StatisticIdentifier));
    skeletons.push_back({achievement->AchievementIdentifier, achievement->ValueToReach, identifiers});
  }
  _achievementUpdater.LoadAchievements(skeletons);
}

void SystemLauncherWrapper::OnCreate() {
  if (_statisticSystemConfiguration && _achievementSystemConfiguration)
    _launcher.Launch(_statisticSystemConfiguration->Statistics,
                     _achievementSystemConfiguration->Configurations);
}

}  // namespace zolvek::system
