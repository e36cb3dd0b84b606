#pragma once
#include <functional>

#include "engine/routine/routine.hpp"

namespace zolvek::controller {

// A season, a day or a period of the shop may end while the menu is open, which then shows what was true
// before. This asks anew, once for each end. It waits a few seconds, each time others: all clients would ask
// in the same one.
engine::Routine AfterEachEnd(std::function<void()> ask);

}  // namespace zolvek::controller
