#pragma once
#include "contracts/modes/i_daily_reward_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Data {
class DataService;
}
namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Contents {

class DailyRewardService : public Service<DailyRewardService, IDailyRewardService> {
 public:
  engine::DateTime NextTimeToCheck() const override { return _nextTimeToCheck; }
  double RemaingTimeToCheck() const override;

  const std::vector<DailyReward>& AllDailyRewards() const override { return _allDailyRewards; }
  std::optional<DailyReward> DailyRewardBonusDay5() const override { return _dailyRewardBonusDay5; }
  std::optional<DailyReward> GetRewardOnDay(int32_t consecutiveDays) const override;
  int32_t ConsecutiveDays() const override { return _consecutiveDays; }

  const std::optional<DailyRewardPackage>& TodayReward() const override { return _todayReward; }
  bool HasConsecutiveDaysReward() const override { return _hasConsecutiveDaysReward; }
  std::optional<ServerKey> MessageRewardConsecutiveDays() const override { return _streakMessage; }

  std::shared_ptr<operation::IOperation> AcceptReward() override;
  std::shared_ptr<operation::IOperation> QueryNewDailyRewards() override;
  void EarnTodayBonusReward() override;
  void UpdateAll(const DailyRewardSystemData& data) override;

  engine::Event<int32_t, const DailyRewardPackage&>& OnDailyReward() override { return _onDailyReward; }

 private:
  void OnDataReceived(const GetDataResponseData& data) override;
  void OnPlayerDataReceived(const GetDataResponseData& data) override;

  engine::DateTime _nextTimeToCheck;
  std::vector<DailyReward> _allDailyRewards;
  std::optional<DailyReward> _dailyRewardBonusDay5;
  int32_t _consecutiveDays = 0;
  std::optional<DailyRewardPackage> _todayReward;
  bool _hasConsecutiveDaysReward = false;
  std::optional<ServerKey> _streakMessage;
  engine::Event<int32_t, const DailyRewardPackage&> _onDailyReward;

  Uses<Data::DataService> _data;
  Uses<Player::LocalPlayerAccountService> _account;
};

}  // namespace AshvarKradel::Contents
