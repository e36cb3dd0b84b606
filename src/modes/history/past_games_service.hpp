#pragma once
#include "contracts/modes/i_past_games_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Contents::History {

struct GameHistoryResponse;

class PastGamesService : public Service<PastGamesService, IPastGamesService> {
 public:
  engine::Event<>& OnPastGamesLoaded() override { return _onPastGamesLoaded; }
  const std::vector<PlayerGameRecap>& PlayerPastGames() const override { return _playerPastGames; }
  std::shared_ptr<operation::IOperation> RequestLoadPastGames() override;
  const PlayerGameRecap* FindGameFromIdentifier(int32_t id) const override;

 private:
  void ForgetPlayer() override;
  class PastGamesOperation;
  void TakeGames(const GameHistoryResponse& reply);

  std::vector<PlayerGameRecap> _playerPastGames;
  engine::Event<> _onPastGamesLoaded;
  Uses<Player::LocalPlayerAccountService> _account;
};

}  // namespace AshvarKradel::Contents::History
