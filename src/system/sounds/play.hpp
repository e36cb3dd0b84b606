#pragma once
#include "system/sounds/sounds_type.hpp"

namespace zolvek::system::sounds {

// Once, over whatever else plays. A scene that runs on its own may have no player, and is silent then.
void Play(SoundsType sound);

}  // namespace zolvek::system::sounds
