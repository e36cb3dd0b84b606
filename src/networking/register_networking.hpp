#pragma once
#include "system/names.hpp"

namespace AshvarKradel::Networking {

// The services that talk to the servers.
void RegisterNetworking(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Networking
