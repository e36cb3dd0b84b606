#pragma once

namespace zolvek::system::sounds {

// The sound of a button, over whatever else plays.
void PlayClick();

}  // namespace zolvek::system::sounds
