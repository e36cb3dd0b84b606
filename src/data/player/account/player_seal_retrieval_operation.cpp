#include "data/player/account/player_seal_retrieval_operation.hpp"

#include "data/player/local_player_account_service.hpp"

namespace AshvarKradel::Player {

PlayerSealRetrievalResponse::PlayerSealRetrievalResponse(const engine::ValueTable& reply) {
  std::map<int32_t, SealStockData> stocks;
  ReadFields(reply, {{"dispo", stocks, Strays::Skipped}});
  for (auto& [seal, stock] : stocks) {
    stock.Seal = SealState(seal);
    PlayerSeals.push_back(stock);
  }
}

// Repeated, because nothing else would bring fragments that were just won.
PlayerSealRetrievalOperation::PlayerSealRetrievalOperation(LocalPlayerAccountService* account,
                                                           operation::GatewayManager manager)
    : AccountOperation(account, std::move(manager), std::make_shared<PlayerSealRetrievalRequest>(),
                       {.tries = 3, .pause = 0.5}) {}

void PlayerSealRetrievalOperation::Apply(PlayerSealRetrievalResponse& data) {
  _account->ChangeLocalSealsTo(data.PlayerSeals);
}

}  // namespace AshvarKradel::Player
