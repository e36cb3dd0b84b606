#include "server/menu/menu.hpp"

namespace server {

static HttpAnswer Community(PageCall&) {
  return {"The community of this server is you and its residents.\n", "text/plain"};
}

static HttpAnswer Support(PageCall&) {
  return {"This server is yours, and so is its support.\n", "text/plain"};
}

void AddMenu(Features& features) {
  features.pages.Add("/community/", Community);
  features.pages.Add("/index.php", Support);
  AddMenuPictures(features);
  AddProfile(features);
  AddBanners(features);
  AddLevelUps(features);
}

}  // namespace server
