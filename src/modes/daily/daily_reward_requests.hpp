#pragma once
#include "data/contents/records/modes/daily_reward_data.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::Contents {

struct DailyRewardQueryResponse {
  DailyRewardSystemData DailyRewardSystem;

  explicit DailyRewardQueryResponse(const engine::ValueTable& reply)
      : DailyRewardSystem(DailyRewardSystemData::Deserialize(reply)) {}
};
using DailyRewardAcceptanceResponse = Networking::gateway::NoResponseData;

// Succeeds only when a reward waits.
struct DailyRewardQueryRequest : Networking::gateway::GatewayRequest<DailyRewardQueryResponse> {
  DailyRewardQueryRequest() : GatewayRequest(News, "DailyBonus", "query") {}
};

struct DailyRewardAcceptanceRequest : Networking::gateway::GatewayRequest<DailyRewardAcceptanceResponse> {
  DailyRewardAcceptanceRequest() : GatewayRequest("DailyBonus", "get") {}
};

}  // namespace AshvarKradel::Contents
