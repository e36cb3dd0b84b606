#pragma once
#include <functional>

#include "engine/render/painter.hpp"
#include "engine/render/texture.hpp"

namespace engine {

// Draws into memory what would come out on the screen: without a window, and on any thread but for textures.
Pixels PaintPicture(int width, int height, const std::function<void(Painter&)>& draw);

}  // namespace engine
