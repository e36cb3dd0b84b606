#pragma once
#include "engine/ui/shape.hpp"

// Where survival takes place.
namespace zolvek::ui::survival {

void DrawNightHills(engine::Painter&, engine::Rect, engine::State);
void DrawCamp(engine::Painter&, engine::Rect, engine::State);        // tent and fire, twice as wide as high
void DrawNightPanel(engine::Painter&, engine::Rect, engine::State);  // under what stands on the hills

}  // namespace zolvek::ui::survival
