#include "game/register_game.hpp"

#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterGame(zolvek::system::scene::Registration&) {}

}  // namespace AshvarKradel
