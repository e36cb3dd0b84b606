#pragma once
#include "engine/render/atlas.hpp"

namespace engine {

// A page of the atlas, in texels. It holds the menu and a match together at 1080 pixels: one that fills up is
// drawn anew, which costs a frame several milliseconds.
inline constexpr int kPageWidth = Atlas::kSize, kPageHeight = 2 * Atlas::kSize;
inline constexpr float kTexelU = 1.f / kPageWidth, kTexelV = 1.f / kPageHeight;

}  // namespace engine
