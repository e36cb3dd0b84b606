#pragma once
#include <memory>

#include "engine/base/value.hpp"

namespace AshvarKradel::Game {

struct Game;
struct GameAnimationData;

// One record of the fight server; null for a kind that has none. Every key but "id" may be missing. A value
// of another type throws. One that names a player who is not in the match is dropped.
std::shared_ptr<GameAnimationData> ParseAnimation(const engine::ValueTable& rawAnimationData,
                                                  const Game& game);

}  // namespace AshvarKradel::Game
