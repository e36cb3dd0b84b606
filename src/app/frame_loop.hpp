#pragma once

namespace engine {
class Window;
}

namespace zolvek::app {

// Sixty frames a second until the game quits.
void RunFrames(engine::Window& window);

}  // namespace zolvek::app
