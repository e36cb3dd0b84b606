#pragma once
#include "system/names.hpp"

namespace AshvarKradel {

void RegisterCards(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel
