#pragma once
#include "engine/names.hpp"

namespace zolvek::app {

// Frame after frame, at the rate the game wants, until it quits.
void RunFrames(engine::Window& window);

}  // namespace zolvek::app
