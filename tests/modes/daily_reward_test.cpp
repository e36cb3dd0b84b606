#include "contracts/modes/i_daily_reward_service.hpp"
#include "data/contents/records/modes/daily_reward_data.hpp"
#include "engine/format/json.hpp"
#include "modes/modes_client.hpp"
#include "server/world/goods.hpp"

namespace {

using namespace AshvarKradel;

struct DailyClient : ModesClient {
  using ModesClient::ModesClient;
  engine::Ref<Contents::IDailyRewardService> daily = zolvek::system::Get<Contents::IDailyRewardService>();

  int32_t BalanceOnServer() {
    int32_t balance = 0;
    OnServer([&](engine::ValueTable& own) { balance = server::Balance(own, server::Currency::Soft); });
    return balance;
  }
  void GetBlock(const char* json) {
    daily->UpdateAll(Contents::DailyRewardSystemData::Deserialize(*engine::ParseJson(json)));
  }
};

TEST(DailyReward, SixDaysOfGiftsWithOneMissed) {
  DailyClient client(R"({"cash": 0})");
  auto& daily = *client.daily;
  EXPECT_FALSE(daily.TodayReward());
  EXPECT_GT(daily.RemaingTimeToCheck(), 0);

  struct Visit {
    int daysLater, inARow, cash, bonus;
  };
  int32_t sum = 0;
  for (auto [daysLater, inARow, cash, bonus] :
       {Visit{1, 1, 50, 0}, {2, 1, 50, 0}, {1, 2, 75, 0}, {1, 3, 100, 0}, {1, 4, 125, 0}, {1, 5, 150, 250}}) {
    client.server.PutClockForward(daysLater * 86400);
    ASSERT_TRUE(client.Succeeds(daily.QueryNewDailyRewards()));
    EXPECT_EQ(daily.ConsecutiveDays(), inARow);
    EXPECT_EQ(daily.TodayReward().value().BonusReward.value_or(Contents::DailyReward()).Amount, bonus);
    EXPECT_EQ(daily.TodayReward()->SealsReward.size(), bonus ? 1u : 0u);

    ASSERT_TRUE(client.Succeeds(daily.AcceptReward()));
    EXPECT_FALSE(daily.TodayReward());
    EXPECT_EQ(client.player.SoftCurrency(), sum + cash);
    EXPECT_FALSE(client.Succeeds(daily.QueryNewDailyRewards()));
    client.Succeeds(daily.AcceptReward());  // gives nothing more
    EXPECT_EQ(client.BalanceOnServer(), sum += cash + bonus);
  }
}

TEST(DailyReward, AGiftWaitsFromTheStartUntilItIsTaken) {
  DailyClient client(R"({"gift": 7, "cash": 0})");
  auto& daily = *client.daily;
  ASSERT_TRUE(daily.TodayReward() && daily.HasConsecutiveDaysReward());
  EXPECT_EQ(daily.MessageRewardConsecutiveDays().value().Key, "_DAILY_WEEK_GIFT");
  EXPECT_EQ(daily.GetRewardOnDay(7).value().Amount, 100);

  client.server.faults.Next(server::Fault::Refuse, "DailyBonus_get");
  EXPECT_FALSE(client.Succeeds(daily.AcceptReward()));
  EXPECT_TRUE(daily.TodayReward());
  EXPECT_EQ(client.player.SoftCurrency(), 0);
  EXPECT_TRUE(client.Succeeds(daily.AcceptReward()));
  EXPECT_FALSE(daily.HasConsecutiveDaysReward() || daily.MessageRewardConsecutiveDays());
  client.LoadData();
  EXPECT_FALSE(daily.TodayReward());
  EXPECT_EQ(client.player.SoftCurrency(), 150);
}

TEST(DailyReward, ABareBlockIsDueAtOnceButAsksNothingByItself) {
  DailyClient client(R"({"cash": 7})");
  auto& daily = *client.daily;
  Heard told(daily.OnDailyReward());
  client.GetBlock(R"({"success": false})");
  EXPECT_EQ(told.times, 0);
  client.GetBlock(R"({"success": true, "consecutive_days_reward": {}})");
  EXPECT_EQ(daily.MessageRewardConsecutiveDays().value().Key, "DEFAULT_CONSECUTIVE_DAYS_REWARD_TEXT");
  client.GetBlock(R"({"success": false})");  // what waits stays
  EXPECT_EQ(told.times, 2);
  EXPECT_LT(daily.RemaingTimeToCheck(), 0);
  EXPECT_FALSE(daily.GetRewardOnDay(3));

  client.Run(30);
  EXPECT_EQ(client.CallsOf("DailyBonus_query"), 0);
  EXPECT_TRUE(client.Succeeds(daily.AcceptReward()));
  EXPECT_EQ(client.player.SoftCurrency(), 7);
}

}  // namespace
