#pragma once
#include <memory>

#include "contracts/modes/achievements.hpp"
#include "modes/achievements/report_progress_failure_security.hpp"
#include "system/registry/system_base.hpp"

namespace zolvek::system::achievement {

class AchievementUpdaterSystem : public ASystem, public IAchievementUpdaterSystem {
 public:
  AchievementUpdaterSystem(statistic::IStatisticReader* statisticReader,
                           social::ISocialAchievement* socialPlatform);

  bool Exists(const std::string& id) const override { return Find(id) != nullptr; }
  bool IsAchievementCompleted(const std::string& id) const override;
  float GetAchievementProgress(const std::string& id) const override;
  float GetAchievementMaxProgress(const std::string& id) const override;

  void AddAchievement(const AchievementSkeleton& skeleton) override;
  void LoadAchievements(const std::vector<AchievementSkeleton>& skeletons) override;
  void LoadSocialAchievementProgress() override;
  void UpdateAchievements() override;

  void RegisterCallbackToAchievementCompletion(const std::string& id,
                                               IOnAchievementCompleteCallback* callback) override;
  void UnregisterCallbackToAchievementCompletion(const std::string& id,
                                                 IOnAchievementCompleteCallback* callback) override;

 private:
  struct Achievement;
  Achievement* Find(const std::string& id) const;
  Achievement& ToRead(const std::string& id) const;
  Achievement& ToFollow(const std::string& id) const;
  void Update(Achievement& achievement);
  void Report(std::shared_ptr<Achievement> achievement);
  void MarkCompleted(const std::vector<social::SocialAchievement>& onThePhone);

  engine::Ref<statistic::IStatisticReader> _statisticReader;
  engine::Ref<social::ISocialAchievement> _socialPlatform;
  std::vector<std::shared_ptr<Achievement>> _achievements;  // shared with reports that are under way
  ReportProgressFailureSecurity _reportFailSecurity;
};

}  // namespace zolvek::system::achievement
