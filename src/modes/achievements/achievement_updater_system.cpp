#include "modes/achievements/achievement_updater_system.hpp"

#include <algorithm>
#include <ranges>

#include "engine/base/log.hpp"

namespace zolvek::system::achievement {

struct AchievementUpdaterSystem::Achievement : AchievementSkeleton {
  float Progress = 0;
  bool IsCompleted = false;
  bool IsDirty = false;  // the phone has yet to take its progress
  std::vector<engine::Ref<IOnAchievementCompleteCallback>> Callbacks = {};
};

AchievementUpdaterSystem::AchievementUpdaterSystem(statistic::IStatisticReader* statisticReader,
                                                   social::ISocialAchievement* socialPlatform)
    : _statisticReader(statisticReader), _socialPlatform(socialPlatform) {
  SetCurrentState(SystemState::INITIALIZING);
}

// ---- the list

auto AchievementUpdaterSystem::Find(const std::string& id) const -> Achievement* {
  for (auto& achievement : _achievements)
    if (achievement->AchievementIdentifier == id) return achievement.get();
  return nullptr;
}

void AchievementUpdaterSystem::AddAchievement(const AchievementSkeleton& skeleton) {
  if (Exists(skeleton.AchievementIdentifier))
    throw std::invalid_argument("You cannot add twice the same achievement : " +
                                skeleton.AchievementIdentifier);
  _achievements.push_back(std::make_shared<Achievement>(Achievement{skeleton}));
}

// One entry for each pair of equal names.
static std::string DoubledNames(const std::vector<AchievementSkeleton>& skeletons) {
  std::string names;
  for (size_t one = skeletons.size(); one-- > 0;)
    for (size_t later = one + 1; later < skeletons.size(); ++later)
      if (skeletons[one].AchievementIdentifier == skeletons[later].AchievementIdentifier)
        names += (names.empty() ? "" : ", ") + skeletons[one].AchievementIdentifier;
  return names;
}

void AchievementUpdaterSystem::LoadAchievements(const std::vector<AchievementSkeleton>& skeletons) {
  SetCurrentState(SystemState::INITIALIZING);
  if (std::string doubled = DoubledNames(skeletons); !doubled.empty())
    throw std::invalid_argument("You cannot add twice the same achievements : " + doubled + ".");
  _achievements.clear();
  for (const AchievementSkeleton& skeleton : skeletons) AddAchievement(skeleton);
  SetCurrentState(SystemState::READY);
}

// ---- questions

auto AchievementUpdaterSystem::ToRead(const std::string& id) const -> Achievement& {
  if (Achievement* achievement = Find(id)) return *achievement;
  throw std::invalid_argument(
      "Cannot retrieve the achievement referenced by achievementId, it hasn't been added to the system");
}

float AchievementUpdaterSystem::GetAchievementProgress(const std::string& id) const {
  return ToRead(id).Progress;
}

float AchievementUpdaterSystem::GetAchievementMaxProgress(const std::string& id) const {
  return ToRead(id).ProgressToReach;
}

bool AchievementUpdaterSystem::IsAchievementCompleted(const std::string& id) const {
  const Achievement* achievement = Find(id);
  return achievement && achievement->IsCompleted;
}

// ---- who hears of completions

auto AchievementUpdaterSystem::ToFollow(const std::string& id) const -> Achievement& {
  if (Achievement* achievement = Find(id)) return *achievement;
  throw std::invalid_argument(
      "The achievementIdentifier referenced an unknown achievement. It certainly hasn't been registered into "
      "the system : " +
      id);
}

void AchievementUpdaterSystem::RegisterCallbackToAchievementCompletion(
    const std::string& id, IOnAchievementCompleteCallback* callback) {
  ToFollow(id).Callbacks.emplace_back(callback);
}

void AchievementUpdaterSystem::UnregisterCallbackToAchievementCompletion(
    const std::string& id, IOnAchievementCompleteCallback* callback) {
  auto& callbacks = ToFollow(id).Callbacks;
  if (auto found = std::find(callbacks.begin(), callbacks.end(), callback); found != callbacks.end())
    callbacks.erase(found);
}

// ---- each frame

// Callbacks may change the list, so it is walked by number, and each achievement is held meanwhile.
void AchievementUpdaterSystem::UpdateAchievements() {
  if (!IsSystemReady()) return;
  _reportFailSecurity.UpdateWaitTime();
  for (size_t i = 0; i < _achievements.size(); ++i) Update(*std::shared_ptr(_achievements[i]));
  if (!_reportFailSecurity.IsWaitTimeOver()) return;
  for (auto& achievement : _achievements)
    if (achievement->IsDirty) Report(achievement);
}

void AchievementUpdaterSystem::Update(Achievement& achievement) {
  int64_t sum = 0;
  for (int32_t statistic : achievement.StatisticsIdentifiers | std::views::take(2))
    sum += _statisticReader->ReadStatistic(statistic);
  if (float(sum) != achievement.Progress && sum >= 0) achievement.IsDirty = true;
  achievement.Progress = float(sum);

  if (achievement.IsCompleted || achievement.Progress < achievement.ProgressToReach) return;
  achievement.IsCompleted = true;
  for (auto& callback : std::vector(achievement.Callbacks))
    if (callback) callback->Call();
}

// ---- the phone

void AchievementUpdaterSystem::Report(std::shared_ptr<Achievement> achievement) {
  auto answered = [self = engine::Ref<AchievementUpdaterSystem>(this), achievement,
                   version = _reportFailSecurity.CurrentVersionNumber()](bool success) {
    achievement->IsDirty = !success;
    if (self) self->_reportFailSecurity.AchievementHasSucceedToReportProgress(success, version);
  };
  _socialPlatform->ReportProgress(achievement->AchievementIdentifier,
                                  achievement->Progress * 100 / achievement->ProgressToReach, answered);
}

void AchievementUpdaterSystem::LoadSocialAchievementProgress() {
  _socialPlatform->AsyncLoadSocialAchievements(
      [self = engine::Ref<AchievementUpdaterSystem>(this)](auto& loaded) {
        if (self) self->MarkCompleted(loaded);
      });
}

void AchievementUpdaterSystem::MarkCompleted(const std::vector<social::SocialAchievement>& onThePhone) {
  for (auto& [id, isCompleted] : onThePhone) {
    if (Achievement* achievement = Find(id))
      achievement->IsCompleted |= isCompleted;
    else
      engine::LogError("No achievement with the id \"" + id + "\"");
  }
}

}  // namespace zolvek::system::achievement
