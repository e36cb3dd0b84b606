#pragma once
#include "system/names.hpp"

namespace AshvarKradel::Tutorial {

void RegisterTutorial(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Tutorial
