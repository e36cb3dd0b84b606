#pragma once
#include "server/world/feature.hpp"

namespace server {

void AddBanners(Features& features);
void AddLevelUps(Features& features);
void AddMenuPictures(Features& features);
void AddProfile(Features& features);

}  // namespace server
