#pragma once
#include "system/names.hpp"

namespace AshvarKradel {

void RegisterClans(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
