#pragma once
#include "system/names.hpp"

namespace zolvek::controller {

// The list of past games, the preview of one, and the carousel of its cards.
void RegisterHistoryScenes(system::scene::Registration& registration);

}  // namespace zolvek::controller
