#pragma once

namespace engine {
class Window;
}

namespace zolvek::app {

// Frame after frame, at the rate the game wants, until it quits.
void RunFrames(engine::Window& window);

}  // namespace zolvek::app
