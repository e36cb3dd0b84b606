#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace zolvek::system::statistic {

// Counters on this device. The identifier of one is the hash of its name.
struct IStatisticReader {
  virtual ~IStatisticReader() = default;
  virtual int32_t TransformToIdentifier(const std::string& statisticName) const = 0;
  virtual bool Exists(const std::string& statisticName) const = 0;
  virtual bool Exists(int32_t statisticIdentifier) const = 0;
  virtual int32_t ReadStatistic(int32_t statisticIdentifier) const = 0;  // the smallest number when unknown
  virtual int32_t ReadStatistic(const std::string& statisticName) const = 0;
};

struct IStatisticUpdater {
  virtual ~IStatisticUpdater() = default;
  virtual int32_t AddStatistic(const std::string& statisticName) = 0;  // throws when it is there already
  virtual void SetStatisticTo(const std::string& statisticName, int32_t newValue) = 0;  // throws when unknown
  virtual void SetStatisticTo(int32_t statisticIdentifier, int32_t newValue) = 0;
  virtual void AddToStatistic(const std::string& statisticName, int32_t valueToAdd) = 0;  // or does nothing
  virtual void AddToStatistic(int32_t statisticIdentifier, int32_t valueToAdd) = 0;
  virtual bool RemoveStatistic(int32_t elementIdentifier) = 0;
  virtual bool RemoveStatistic(const std::string& name) = 0;
};

}  // namespace zolvek::system::statistic

namespace zolvek::system::social {

struct SocialAchievement {
  std::string AchievementId;
  bool IsCompleted = false;
};

// The phone's own achievements. It calls back at once, later or never.
struct ISocialAchievement {
  virtual ~ISocialAchievement() = default;
  virtual void ReportProgress(const std::string& achievementId, double percent,
                              std::function<void(bool success)> callback) = 0;
  virtual void AsyncLoadSocialAchievements(
      std::function<void(const std::vector<SocialAchievement>&)> callback) = 0;
  virtual void ShowAchievementsUI() = 0;
  virtual void Authenticate() = 0;  // signs the player in to them
};

}  // namespace zolvek::system::social

namespace zolvek::system::achievement {

struct AchievementSkeleton {
  std::string AchievementIdentifier;  // as the phone knows it
  float ProgressToReach = 0;
  std::vector<int32_t> StatisticsIdentifiers;  // the first two add up to its progress
};

struct IOnAchievementCompleteCallback {  // on an engine object, with which it goes
  virtual ~IOnAchievementCompleteCallback() = default;
  virtual void Call() = 0;
};

// Follows the statistics, and tells the phone how far each achievement has come. Adding one twice throws, and
// so does naming an unknown one, but for the two questions.
struct IAchievementUpdaterSystem {
  virtual ~IAchievementUpdaterSystem() = default;
  virtual bool Exists(const std::string& achievementIdentifier) const = 0;
  virtual bool IsAchievementCompleted(const std::string& achievementIdentifier) const = 0;
  virtual float GetAchievementProgress(const std::string& achievementIdentifier) const = 0;
  virtual float GetAchievementMaxProgress(const std::string& achievementIdentifier) const = 0;

  virtual void AddAchievement(const AchievementSkeleton& skeleton) = 0;
  virtual void LoadAchievements(const std::vector<AchievementSkeleton>& skeletons) = 0;  // in place of all
  virtual void LoadSocialAchievementProgress() = 0;  // what the phone has as completed is so here
  virtual void UpdateAchievements() = 0;             // each frame

  virtual void RegisterCallbackToAchievementCompletion(const std::string& achievementIdentifier,
                                                       IOnAchievementCompleteCallback* callback) = 0;
  virtual void UnregisterCallbackToAchievementCompletion(const std::string& achievementIdentifier,
                                                         IOnAchievementCompleteCallback* callback) = 0;
};

}  // namespace zolvek::system::achievement
