#pragma once
#include "contracts/modes/achievements.hpp"
#include "engine/object/object.hpp"

namespace zolvek::system::social {

class SocialSystem : public engine::Object, public ISocialAchievement {
 public:
  void ReportProgress(const std::string& achievementId, double percent,
                      std::function<void(bool)> callback) override;
  void AsyncLoadSocialAchievements(
      std::function<void(const std::vector<SocialAchievement>&)> callback) override;
  void ShowAchievementsUI() override;
  void Authenticate() override;
};

}  // namespace zolvek::system::social
