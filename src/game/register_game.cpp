#include "game/register_game.hpp"

#include "game/client/game_service.hpp"
#include "game/search/matchmaking_service.hpp"
#include "game/table/fight_table_scene.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterGame(zolvek::system::scene::Registration& registration) {
  registration.Service<Game::GameService>();  // before the search
  registration.Service<Game::MatchmakingService>();
  zolvek::controller::RegisterFightTable(registration);
}

}  // namespace AshvarKradel
