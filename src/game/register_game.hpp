#pragma once
#include "system/names.hpp"

namespace AshvarKradel {

void RegisterGame(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
