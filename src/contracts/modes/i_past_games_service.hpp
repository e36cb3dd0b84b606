#pragma once
#include "contracts/modes/player_game_recap.hpp"
#include "engine/routine/event.hpp"
#include "networking/operation/operation.hpp"

namespace AshvarKradel::Contents::History {

// The player's last ranked and survival games.
struct IPastGamesService {
  virtual ~IPastGamesService() = default;
  virtual engine::Event<>& OnPastGamesLoaded() = 0;
  virtual const std::vector<PlayerGameRecap>& PlayerPastGames() const = 0;  // in the server's order
  // It has started already. When it fails, nothing changes and no event is raised.
  virtual std::shared_ptr<operation::IOperation> RequestLoadPastGames() = 0;
  virtual const PlayerGameRecap* FindGameFromIdentifier(int32_t id) const = 0;  // null when there is none
};

}  // namespace AshvarKradel::Contents::History
