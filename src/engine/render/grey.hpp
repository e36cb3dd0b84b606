#pragma once
#include "engine/base/color.hpp"

namespace engine {

inline Color Grey(Color color) {
  float light = 0.299f * color.r + 0.587f * color.g + 0.114f * color.b;
  return {light, light, light, color.a};
}

}  // namespace engine
