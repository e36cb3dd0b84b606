#pragma once
#include <functional>

#include "engine/render/painter.hpp"
#include "engine/render/texture.hpp"

namespace engine {

// Draws into memory: without a window, and on any thread. Shapes, icons and texts come out as on the screen;
// textures are left out.
Pixels PaintPicture(int width, int height, const std::function<void(Painter&)>& draw);

}  // namespace engine
