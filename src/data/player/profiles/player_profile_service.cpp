#include "data/player/profiles/player_profile_service.hpp"

#include "engine/base/number_text.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Player {

static engine::Value WhichProfile(int32_t playerId, int32_t gameId) {
  if (gameId < 1) return playerId;
  return engine::Value::Table({{"id", playerId}, {"id_partie", gameId}});
}

RetrievePlayerProfileRequest::RetrievePlayerProfileRequest(int32_t playerId, int32_t gameId)
    : GatewayRequest("Player", "getPlayerProfil", {WhichProfile(playerId, gameId)}) {}

void PlayerProfileService::OnInitialize() {
  zolvek::system::Register<IPlayerProfileService>(this);
}

void PlayerProfileService::OnStart() {
  _gatewayRequestManager = zolvek::system::Get<Networking::gateway::GatewayRequestManager>();
}

std::shared_ptr<PlayerProfileRetrievalOperation> PlayerProfileService::RetrievePlayerProfile(
    const std::string& playerIdentifier) {
  return operation::LaunchOperation<PlayerProfileRetrievalOperation>(
      this, _gatewayRequestManager,
      std::make_shared<RetrievePlayerProfileRequest>(engine::ParseInt(playerIdentifier).value_or(-1)));
}

}  // namespace AshvarKradel::Player
