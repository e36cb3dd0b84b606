#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddChat(Features& features);

}  // namespace server
