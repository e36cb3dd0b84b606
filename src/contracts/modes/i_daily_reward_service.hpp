#pragma once
#include "contracts/modes/daily_reward.hpp"
#include "engine/routine/event.hpp"
#include "networking/operation/operation.hpp"
#include "system/text/server_key.hpp"

namespace AshvarKradel::Contents {

struct DailyRewardSystemData;

// The gift for coming back each day.
struct IDailyRewardService {
  virtual ~IDailyRewardService() = default;
  virtual engine::DateTime NextTimeToCheck() const = 0;
  // In seconds on the server's clock; from 0 down a query is due. It stays due after one that brought
  // nothing.
  virtual double RemaingTimeToCheck() const = 0;

  virtual const std::vector<DailyReward>& AllDailyRewards() const = 0;  // the calendar, day 1 first
  virtual std::optional<DailyReward> DailyRewardBonusDay5() const = 0;  // on top, each time it is through
  virtual std::optional<DailyReward> GetRewardOnDay(int32_t consecutiveDays) const = 0;
  virtual int32_t ConsecutiveDays() const = 0;  // 1 on the first

  virtual const std::optional<DailyRewardPackage>& TodayReward() const = 0;
  virtual bool HasConsecutiveDaysReward() const = 0;
  virtual std::optional<ServerKey> MessageRewardConsecutiveDays() const = 0;

  // Both calls are under way when they return.
  virtual std::shared_ptr<operation::IOperation> AcceptReward() = 0;
  virtual std::shared_ptr<operation::IOperation> QueryNewDailyRewards() = 0;
  // What they do when they succeed.
  virtual void EarnTodayBonusReward() = 0;
  virtual void UpdateAll(const DailyRewardSystemData& data) = 0;

  // After each update that leaves a reward for today.
  virtual engine::Event<int32_t /*consecutiveDays*/, const DailyRewardPackage&>& OnDailyReward() = 0;
};

}  // namespace AshvarKradel::Contents
