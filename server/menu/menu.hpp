#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddMenuPictures(Features& features);
void AddProfile(Features& features);

}  // namespace server
