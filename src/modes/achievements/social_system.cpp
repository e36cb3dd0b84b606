#include "modes/achievements/social_system.hpp"

#include "engine/base/log.hpp"
#include "engine/platform/achievements.hpp"
#include "engine/platform/platform.hpp"

namespace zolvek::system::social {

static engine::PhoneAchievements& OnThePhone() {
  return engine::Platform::Current().Achievements();
}

void SocialSystem::ReportProgress(const std::string& achievementId, double percent,
                                  std::function<void(bool)> callback) {
  OnThePhone().ReportProgress(achievementId, percent, callback);
  if (!OnThePhone().IsAuthenticated()) callback(false);
}

void SocialSystem::AsyncLoadSocialAchievements(
    std::function<void(const std::vector<SocialAchievement>&)> callback) {
  OnThePhone().Load([callback](auto& loaded) {
    std::vector<SocialAchievement> achievements;
    for (auto& [id, completed] : loaded) achievements.push_back({id, completed});
    callback(achievements);
  });
}

void SocialSystem::ShowAchievementsUI() {
  OnThePhone().ShowScreen();
}

void SocialSystem::Authenticate() {
  OnThePhone().Authenticate([](bool success) {
    if (success)
      engine::LogInfo("Authenticated to the social plateform");
    else
      engine::LogError("Not authenticated to the social platform!");
  });
}

}  // namespace zolvek::system::social
