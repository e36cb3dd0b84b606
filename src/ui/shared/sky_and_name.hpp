#pragma once
#include "skin/blocks/label.hpp"

namespace zolvek::ui::register_ {

// The evening sky and the game's name. A page that lies over another one hides it with these.
inline void AddSkyAndName(engine::Parent canvas) {
  skin::Surface(canvas, {}, look::HomeSky);
  skin::Surface(canvas, {0, 0, 1080, 800, engine::Center}, look::GameName);
}

}  // namespace zolvek::ui::register_
