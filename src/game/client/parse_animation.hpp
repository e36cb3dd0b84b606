#pragma once
#include <memory>

#include "engine/base/value.hpp"

namespace AshvarKradel::Game {

struct Game;
struct GameAnimationData;

// One record of the fight server; null for a kind that has none. Every key but "id" may be missing. A value
// of another type throws, and so does a player who isn't in the match.
std::shared_ptr<GameAnimationData> ParseAnimation(const engine::ValueTable& rawAnimationData,
                                                  const Game& game);

}  // namespace AshvarKradel::Game
