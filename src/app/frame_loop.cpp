#include "app/frame_loop.hpp"

#include <chrono>
#include <thread>

#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"

namespace zolvek::app {

void RunFrames(engine::Window& window) {
  using Clock = std::chrono::steady_clock;
  engine::Engine& engine = engine::Engine::Current();
  auto last = Clock::now();
  while (!engine.IsQuitting()) {
    window.HandleEvents();
    if (window.IsHidden()) {  // paused, as on a phone; the window adds this time to the real clock
      window.WaitForEvent();
      last = Clock::now();
      continue;
    }
    auto now = Clock::now();
    engine.Step(std::chrono::duration<float>(now - last).count());
    last = now;
    // A resting frame presents nothing, so no display holds the loop back.
    std::this_thread::sleep_until(now + std::chrono::microseconds(1'000'000 / engine::Now().targetFrameRate));
  }
}

}  // namespace zolvek::app
