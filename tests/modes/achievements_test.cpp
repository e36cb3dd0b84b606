#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/platform/achievements.hpp"
#include "engine/platform/platform.hpp"
#include "engine/routine/clock.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/pointer_event.hpp"
#include "engine/ui/text.hpp"
#include "modes/achievements/achievement_widgets.hpp"
#include "support/log_recorder.hpp"

namespace {

using namespace zolvek::system;
using namespace achievement;
using namespace statistic;

struct AchievingPhone : engine::Platform, engine::PhoneAchievements {
  AchievingPhone() { Use(this); }
  engine::PhoneAchievements& Achievements() override { return *this; }
  bool IsAuthenticated() const override { return signedIn; }
  void ReportProgress(const std::string&, double percent, std::function<void(bool)> done) override {
    percents.push_back(percent);
    times.push_back(engine::Now().realTime);
    if (answersLate)
      late = done;
    else if (signedIn)
      done(true);
  }
  void Load(std::function<void(const std::vector<Achievement>&)> done) override {
    done({{"unheard of", true}, {"ten", true}});
  }

  bool signedIn = true, answersLate = false;
  std::vector<double> percents, times;
  std::function<void(bool)> late;
};

struct Completions : engine::Object, IOnAchievementCompleteCallback {
  void Call() override { ++count; }
  int count = 0;
};

// One achievement: ten wins and draws together.
struct Achievements : testing::Test {
  Achievements() {
    wins.StatisticIdentifier = "wins";
    draws.StatisticIdentifier = "draws";
    ten.AchievementIdentifier = "ten";
    ten.ValueToReach = 10;
    ten.StatisticsToUse = allStatistics.Statistics = {&wins, &draws};
    allAchievements.Configurations = {&ten};
    launcher = engine::NewSceneObject("achievements")->AddWith<SystemLauncherWrapper>([&](auto& wrapper) {
      wrapper._statisticSystemConfiguration = &allStatistics;
      wrapper._achievementSystemConfiguration = &allAchievements;
    });
    statistics = launcher->RetrieveSystem<IStatisticUpdater>();
    updater = launcher->RetrieveSystem<IAchievementUpdaterSystem>();
    updater->RegisterCallbackToAchievementCompletion("ten", &completions);
  }
  void Frames(int count, float seconds = 0.1f) {
    while (count--) engine.Step(seconds);
  }

  LogRecorder log;
  AchievingPhone phone;
  engine::Engine engine;
  StatisticConfiguration wins, draws;
  AchievementConfiguration ten;
  StatisticSystemConfiguration allStatistics;
  AchievementSystemConfiguration allAchievements;
  Completions completions;
  SystemLauncherWrapper* launcher;
  engine::Ref<IStatisticUpdater> statistics;
  engine::Ref<IAchievementUpdaterSystem> updater;
};

TEST_F(Achievements, EachChangeIsReportedOnceAndSoIsTheCompletion) {
  Frames(3);
  statistics->SetStatisticTo("wins", 4);
  Frames(3);
  EXPECT_FALSE(updater->IsAchievementCompleted("ten"));
  statistics->AddToStatistic("draws", 7);
  Frames(3);
  EXPECT_TRUE(updater->IsAchievementCompleted("ten"));
  EXPECT_EQ(completions.count, 1);
  EXPECT_EQ(phone.percents, (std::vector<double>{40, 110}));
}

TEST_F(Achievements, FailingReportsWaitTwiceAsLongEachTimeAndThenStop) {
  phone.signedIn = false;
  statistics->SetStatisticTo("wins", 1);
  Frames(40'000, 0.25f);
  ASSERT_EQ(phone.times.size(), 12u);
  for (size_t i = 1; i < 12; ++i) EXPECT_NEAR(phone.times[i] - phone.times[i - 1], 1 << i, 0.6);
}

TEST_F(Achievements, MissingStatisticsCompleteNothingAndOneIsEnough) {
  updater->AddAchievement({"single", 2, {statistics->AddStatistic("losses")}});
  statistics->RemoveStatistic("wins");
  statistics->RemoveStatistic("draws");
  statistics->SetStatisticTo("losses", 1);
  Frames(2);
  EXPECT_LT(updater->GetAchievementProgress("ten"), 0);
  EXPECT_EQ(phone.percents, std::vector<double>{50});
}

TEST_F(Achievements, ThePhoneKnowsWhatIsCompletedAndMayAnswerAfterTheEnd) {
  updater->LoadSocialAchievementProgress();
  phone.answersLate = true;
  statistics->SetStatisticTo("wins", 10);
  Frames(1);
  EXPECT_TRUE(log.Has("No achievement with the id \"unheard of\""));
  EXPECT_EQ(completions.count, 0);

  engine::Destroy(launcher->Owner());
  Frames(1);
  ASSERT_FALSE(updater);
  phone.late(false);
}

TEST_F(Achievements, MistakesInTheConfigurationAreRefused) {
  EXPECT_THROW(statistics->AddStatistic("wins"), std::invalid_argument);
  EXPECT_THROW(statistics->SetStatisticTo("losses", 1), std::out_of_range);
  EXPECT_THROW(updater->AddAchievement({"ten", 1, {}}), std::invalid_argument);
  EXPECT_THROW(updater->GetAchievementProgress("nine"), std::invalid_argument);
  try {
    updater->LoadAchievements({{"a", 1, {}}, {"b", 1, {}}, {"a", 1, {}}});
    FAIL();
  } catch (const std::invalid_argument& error) {
    EXPECT_STREQ(error.what(), "You cannot add twice the same achievements : a.");
  }
}

TEST_F(Achievements, AClickIsCountedAndShown) {
  auto* count = engine::Make<engine::Text>(launcher->Owner());
  auto* progress = engine::Make<engine::Text>(launcher->Owner());
  auto* incrementor = engine::Add<StatisticIncrementor>(count);
  auto* getter = engine::Add<AchievementProgressGetter>(progress);
  incrementor->_launcher = getter->_launcher = launcher;
  incrementor->_statisticToIncrement = &wins;
  incrementor->_textPrintingNumberOfTouch = count;
  getter->_achievement = &ten;
  getter->_textPrintingNumberOfTouch = progress;
  statistics->SetStatisticTo("draws", 2);
  incrementor->OnClick({});
  Frames(2);
  EXPECT_EQ(count->GetText(), "1");
  EXPECT_EQ(progress->GetText(), "3");
}

TEST(Statistics, ComeBackFromWhatWasSaved) {
  StatisticSystem before, after;
  before.AddToStatistic(before.AddStatistic("wins"), -3);
  after.AddStatistic("draws");
  after.LoadData(before.SaveData());
  EXPECT_TRUE(after.IsSystemReady());
  EXPECT_EQ(after.ReadStatistic("wins"), -3);
  EXPECT_FALSE(after.Exists("draws"));
}

}  // namespace
