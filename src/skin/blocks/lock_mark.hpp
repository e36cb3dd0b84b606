#pragma once
#include "engine/ui/build.hpp"

namespace skin {

// A brass padlock for the corner of something that the player doesn't own. It takes no taps.
engine::SceneObject* MakeLockMark(engine::Parent parent, const engine::Place& place);

}  // namespace skin
