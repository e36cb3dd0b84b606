#pragma once
#include "contracts/match/end_game_result.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::Game {

struct GetEndGameResultRequest : Networking::gateway::GatewayRequest<GetEndGameResultResponseData> {
  GetEndGameResultRequest(const std::vector<int32_t>& cardIds, bool isSurvival)
      : GatewayRequest(News, "Game", "endGame",
                       {engine::ValueList(cardIds.begin(), cardIds.end()), isSurvival}) {}
};

}  // namespace AshvarKradel::Game
