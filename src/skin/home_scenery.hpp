#pragma once
#include "engine/ui/shape.hpp"

// The two halves of look::HomeSky, for a page that has something between them.
namespace look {

void BareHomeSky(engine::Painter&, engine::Rect, engine::State);
void HomeHills(engine::Painter&, engine::Rect, engine::State);

}  // namespace look
