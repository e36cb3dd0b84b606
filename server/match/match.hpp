#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddMatchPictures(Features& features);

}  // namespace server
