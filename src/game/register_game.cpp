#include "game/register_game.hpp"

#include "game/client/game_service.hpp"
#include "game/search/matchmaking_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterGame(zolvek::system::scene::Registration& registration) {
  registration.Service<Game::GameService>();  // before the search
  registration.Service<Game::MatchmakingService>();
}

}  // namespace AshvarKradel
