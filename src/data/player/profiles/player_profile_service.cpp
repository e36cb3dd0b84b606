#include "data/player/profiles/player_profile_service.hpp"

#include "engine/base/number_text.hpp"
#include "networking/gateway/gateway_request_manager.hpp"

namespace AshvarKradel::Player {

static engine::Value WhichProfile(int32_t playerId, int32_t gameId) {
  if (gameId < 1) return playerId;
  return engine::Value::Table({{"id", playerId}, {"id_partie", gameId}});
}

RetrievePlayerProfileRequest::RetrievePlayerProfileRequest(int32_t playerId, int32_t gameId)
    : GatewayRequest(Unrelated, "Player", "getPlayerProfil", {WhichProfile(playerId, gameId)}) {}

std::shared_ptr<PlayerProfileRetrievalOperation> PlayerProfileService::RetrievePlayerProfile(
    const std::string& playerIdentifier) {
  return operation::LaunchOperation<PlayerProfileRetrievalOperation>(
      this, Gateway(),
      std::make_shared<RetrievePlayerProfileRequest>(engine::ParseInt(playerIdentifier).value_or(-1)));
}

}  // namespace AshvarKradel::Player
