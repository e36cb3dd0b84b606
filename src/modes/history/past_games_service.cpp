#include "modes/history/past_games_service.hpp"

#include "data/player/local_player_account_service.hpp"
#include "modes/history/game_history_request.hpp"
#include "modes/history/game_recaps.hpp"
#include "networking/operation/confirmed_operation.hpp"

namespace AshvarKradel::Contents::History {

class PastGamesService::PastGamesOperation : public operation::ConfirmedOperation<GameHistoryResponse> {
 public:
  explicit PastGamesOperation(PastGamesService* service)
      : ConfirmedOperation(service->Gateway(), std::make_shared<GameHistoryRequest>()), _service(service) {}

 private:
  void Apply(GameHistoryResponse& reply) override { _service->TakeGames(reply); }
  engine::Ref<PastGamesService> _service;
};

std::shared_ptr<operation::IOperation> PastGamesService::RequestLoadPastGames() {
  return operation::LaunchOperation<PastGamesOperation>(this, this);
}

void PastGamesService::TakeGames(const GameHistoryResponse& reply) {
  _playerPastGames.clear();
  for (const GameData& game : reply.Games) {
    PlayerGameRecap recap = BuildFromGameData(game, *_account);
    if (recap.GameType != GameType::UNKNOWN) _playerPastGames.push_back(std::move(recap));
  }
  _onPastGamesLoaded();
}

void PastGamesService::ForgetPlayer() {
  _playerPastGames.clear();
}

const PlayerGameRecap* PastGamesService::FindGameFromIdentifier(int32_t id) const {
  auto game = std::ranges::find(_playerPastGames, id, &PlayerGameRecap::Identifier);
  return game == _playerPastGames.end() ? nullptr : &*game;
}

}  // namespace AshvarKradel::Contents::History
