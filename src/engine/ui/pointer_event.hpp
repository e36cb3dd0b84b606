#pragma once
#include "engine/base/math.hpp"

namespace engine {

struct PointerEvent {
  Vector2 position;  // canvas units, Y up
  Vector2 delta;     // since the last event; of a wheel: its steps
};

}  // namespace engine
