#pragma once
#include "engine/base/log.hpp"
#include "engine/object/component.hpp"
#include "modes/achievements/achievement_updater_system.hpp"
#include "modes/achievements/configurations.hpp"
#include "modes/achievements/social_system.hpp"
#include "modes/achievements/statistic_system.hpp"

namespace zolvek::system {

// The three systems behind the achievements.
class SystemLauncher {
 public:
  void Launch(const statistic::StatisticConfigurations& statistics,
              const std::vector<engine::Ref<achievement::AchievementConfiguration>>& achievements);
  void UpdateSystems() { _achievementUpdater.UpdateAchievements(); }

  // By one of their interfaces.
  template <class T>
  engine::Ref<T> RetrieveSystem() {
    for (engine::Object* system :
         std::initializer_list<engine::Object*>{&_statisticSystem, &_socialSystem, &_achievementUpdater})
      if (auto* wanted = dynamic_cast<T*>(system)) return wanted;
    engine::LogError("Default T");
    return nullptr;
  }

 private:
  statistic::StatisticSystem _statisticSystem;
  social::SocialSystem _socialSystem;
  achievement::AchievementUpdaterSystem _achievementUpdater{&_statisticSystem, &_socialSystem};
};

// Keeps them in a scene.
class SystemLauncherWrapper : public engine::Component {
 public:
  // Set in the scene; without them there is nothing to count.
  engine::Ref<statistic::StatisticSystemConfiguration> _statisticSystemConfiguration;
  engine::Ref<achievement::AchievementSystemConfiguration> _achievementSystemConfiguration;

  template <class T>
  engine::Ref<T> RetrieveSystem() {
    return _launcher.RetrieveSystem<T>();
  }

  void OnCreate() override;
  void OnUpdate() override { _launcher.UpdateSystems(); }

 private:
  SystemLauncher _launcher;
};

}  // namespace zolvek::system
