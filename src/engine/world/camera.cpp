#include "engine/world/camera.hpp"

namespace engine {

Vector2 Camera::WorldToScreen(Vector3 point) const {
  const float* last = worldToClip.m[3];
  Vector2 clip = worldToClip.MultiplyPoint(point) / (Dot({last[0], last[1], last[2]}, point) + last[3]);
  return (clip + Vector2{1, 1}) * Vector2{pixelWidth * 0.5f, pixelHeight * 0.5f};
}

}  // namespace engine
