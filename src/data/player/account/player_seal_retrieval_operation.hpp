#pragma once
#include "data/player/account/account_operation.hpp"
#include "data/player/seal_stock.hpp"

namespace AshvarKradel::Player {

struct PlayerSealRetrievalResponse {
  std::vector<SealStockData> PlayerSeals;
  explicit PlayerSealRetrievalResponse(const engine::ValueTable& reply);
};

struct PlayerSealRetrievalRequest : Networking::gateway::GatewayRequest<PlayerSealRetrievalResponse> {
  PlayerSealRetrievalRequest() : GatewayRequest(Question, "Collection", "getCadresDisponible") {}
};

// Fetches what the player has of each seal.
class PlayerSealRetrievalOperation : public AccountOperation<PlayerSealRetrievalResponse> {
 public:
  PlayerSealRetrievalOperation(LocalPlayerAccountService* account, operation::GatewayManager manager);

 private:
  void Apply(PlayerSealRetrievalResponse& data) override;
};

}  // namespace AshvarKradel::Player
