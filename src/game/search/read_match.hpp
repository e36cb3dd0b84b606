#pragma once
#include "contracts/match/game_setup_data.hpp"

namespace AshvarKradel::Game {

// The server's announcement. Whatever is missing or of another type throws.
GameMatchData ReadMatch(const engine::ValueTable& announcement);

}  // namespace AshvarKradel::Game
