#pragma once
#include "system/names.hpp"

namespace AshvarKradel {

// The main menu and the pages about the player's account.
void RegisterMenu(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
