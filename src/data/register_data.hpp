#pragma once
#include "system/names.hpp"

namespace AshvarKradel::Data {

// The services that hold what the server sends after the log-in.
void RegisterData(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Data
