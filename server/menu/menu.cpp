#include "server/menu/menu.hpp"

namespace server {

void AddMenu(Features& features) {
  AddMenuPictures(features);
  AddProfile(features);
  AddBanners(features);
  AddLevelUps(features);
}

}  // namespace server
