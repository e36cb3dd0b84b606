#pragma once
#include "engine/render/painter.hpp"

namespace dice {

// The suit tells them apart too, so colour is never the only sign.
enum class Face { Rolling = -1, Red = 0, Blue = 1, Yellow = 2, Black = 3 };
enum class Mark { None, Kept, Locked };

void Draw(engine::Painter&, engine::Vector2 center, float size, Face face, Mark mark = Mark::None);

}  // namespace dice
