#pragma once
#include "system/names.hpp"

namespace AshvarKradel::Collection {

void RegisterCollection(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Collection
