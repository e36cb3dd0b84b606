#pragma once
#include "system/names.hpp"

namespace AshvarKradel {

void RegisterModes(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
