#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddMatchCommands(Features& features);
void AddMatchPictures(Features& features);

}  // namespace server
