#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddLeagues(Features& features);
void AddModesPictures(Features& features);

}  // namespace server
