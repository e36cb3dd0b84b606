#include "modes/daily/daily_reward_service.hpp"

#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "data/player/local_player_account_service.hpp"
#include "modes/daily/daily_reward_requests.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Contents {

// ---- what the server says

static std::optional<DailyReward> BuildReward(const std::optional<DailyRewardData>& data) {
  if (!data) return {};
  return DailyReward{data->Amount};
}

static DailyRewardPackage BuildPackage(const DailyRewardSystemData& data) {
  DailyRewardPackage package{BuildReward(data.TodayRewards), BuildReward(data.TodayRewardBonus), {}};
  for (const DailyRewardSealData& seal : data.TodaySeals)
    package.SealsReward.push_back({{seal.FragmentsQuantity}, SealState(seal.SealId)});
  return package;
}

static ServerKey StreakMessage(const RewardConsecutiveDays& streak) {
  if (!streak.MessageKey.empty()) return {streak.MessageKey, streak.MessageKey};
  return {"DEFAULT_CONSECUTIVE_DAYS_REWARD_TEXT",
          "Congratulations!\nYour faithfulness is rewarded! Come back tomorrow to have another reward!"};
}

void DailyRewardService::OnDataReceived(const GetDataResponseData& data) {
  _todayReward.reset();  // it may be another player's
  UpdateAll(data.Daily.value_or(DailyRewardSystemData()));
}

void DailyRewardService::OnPlayerDataReceived(const GetDataResponseData& data) {
  if (data.Daily) OnDataReceived(data);
}

void DailyRewardService::UpdateAll(const DailyRewardSystemData& data) {
  _nextTimeToCheck = engine::DateTime::FromUnixSeconds(data.NextTimeToCheck);
  _consecutiveDays = data.ConsecutiveDays;
  _dailyRewardBonusDay5 = BuildReward(data.DailyRewardBonusDay5);
  _allDailyRewards.clear();
  for (const DailyRewardData& day : data.AllDailyRewards) _allDailyRewards.push_back({day.Amount});
  if (data.Success) _todayReward = BuildPackage(data);
  _hasConsecutiveDaysReward = data.ConsecutiveReward.has_value();
  if (data.ConsecutiveReward) _streakMessage = StreakMessage(*data.ConsecutiveReward);
  if (auto today = _todayReward) _onDailyReward(_consecutiveDays, *today);
}

double DailyRewardService::RemaingTimeToCheck() const {
  return (_nextTimeToCheck - _data->ServerTime()).TotalSeconds();
}

std::optional<DailyReward> DailyRewardService::GetRewardOnDay(int32_t consecutiveDays) const {
  if (_allDailyRewards.empty() || consecutiveDays < 0) return {};
  return _allDailyRewards[size_t(consecutiveDays) % _allDailyRewards.size()];
}

// The bonus and the seals come with the server's next word on balances and seals.
void DailyRewardService::EarnTodayBonusReward() {
  if (_todayReward && _todayReward->Reward)
    _account->EarnCurrencies({{currency::Currencies::SOFT, _todayReward->Reward->Amount}});
  _hasConsecutiveDaysReward = false;
  _streakMessage.reset();
  _todayReward.reset();
}

// ---- the calls

namespace {

class DailyRewardQueryOperation : public operation::WaitableOperation<DailyRewardQueryResponse> {
 public:
  DailyRewardQueryOperation(operation::GatewayManager gateway, IDailyRewardService* service)
      : WaitableOperation(gateway, std::make_shared<DailyRewardQueryRequest>()), _service(service) {}

 private:
  void Apply(DailyRewardQueryResponse& reply) override { _service->UpdateAll(reply.DailyRewardSystem); }
  engine::Ref<IDailyRewardService> _service;
};

class DailyRewardAcceptanceOperation : public operation::WaitableOperation<DailyRewardAcceptanceResponse> {
 public:
  DailyRewardAcceptanceOperation(operation::GatewayManager gateway, IDailyRewardService* service)
      : WaitableOperation(gateway, std::make_shared<DailyRewardAcceptanceRequest>()), _service(service) {}

 private:
  void Apply(DailyRewardAcceptanceResponse&) override { _service->EarnTodayBonusReward(); }
  engine::Ref<IDailyRewardService> _service;
};

}  // namespace

std::shared_ptr<operation::IOperation> DailyRewardService::QueryNewDailyRewards() {
  return operation::LaunchOperation<DailyRewardQueryOperation>(this, Gateway(), this);
}

std::shared_ptr<operation::IOperation> DailyRewardService::AcceptReward() {
  return operation::LaunchOperation<DailyRewardAcceptanceOperation>(this, Gateway(), this);
}

}  // namespace AshvarKradel::Contents
