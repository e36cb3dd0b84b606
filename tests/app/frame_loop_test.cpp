#include "app/frame_loop.hpp"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/render/window.hpp"

using namespace engine;

TEST(FrameLoop, EndsAlsoWhenItsWindowIsHidden) {
  Engine engine;
  Window window(Window::Kind::Offscreen, 270, 480);
  SDL_Event hides{}, quits{};
  hides.type = SDL_WINDOWEVENT;
  hides.window.event = SDL_WINDOWEVENT_HIDDEN;
  quits.type = SDL_QUIT;
  SDL_PushEvent(&hides);
  SDL_PushEvent(&quits);
  zolvek::app::RunFrames(window);
  EXPECT_TRUE(window.IsHidden());
}
