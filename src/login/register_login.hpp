#pragma once
#include "system/names.hpp"

namespace AshvarKradel {

// Everything between the boot and the main menu.
void RegisterLogin(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
