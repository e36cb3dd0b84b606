#pragma once
#include "contracts/modes/player_game_recap.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Contents::History {

struct GameData;

// The game from the side of that account's player.
PlayerGameRecap BuildFromGameData(const GameData& game, const Player::LocalPlayerAccountService& account);

}  // namespace AshvarKradel::Contents::History
