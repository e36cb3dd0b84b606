#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddShopPictures(Features& features);

}  // namespace server
