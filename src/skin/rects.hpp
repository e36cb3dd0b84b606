#pragma once
#include "engine/base/math.hpp"

// For what is drawn in layers.
namespace skin {

inline engine::Rect Inset(engine::Rect r, float by) {
  return {r.x + by, r.y + by, r.width - 2 * by, r.height - 2 * by};
}
inline engine::Rect Lowered(engine::Rect r, float by) {
  return {r.x, r.y + by, r.width, r.height};
}

}  // namespace skin
