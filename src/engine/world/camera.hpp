#pragma once
#include "engine/base/math.hpp"

namespace engine {

// Shows the world on a screen of so many pixels.
struct Camera {
  Matrix4x4 worldToClip;  // the screen reaches from -1 to 1
  int pixelWidth = 0, pixelHeight = 0;
  Vector2 WorldToScreen(Vector3 point) const;  // pixels from the bottom left
};

}  // namespace engine
