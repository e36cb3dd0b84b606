#pragma once
#include "system/names.hpp"

namespace zolvek::app {

// The client's first context: the loading screen, behind which everything starts.
void RegisterBoot(system::scene::Registration& registration);

}  // namespace zolvek::app
