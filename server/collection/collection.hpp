#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddDecks(Features& features);

}  // namespace server
