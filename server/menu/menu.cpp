#include "server/menu/menu.hpp"

namespace server {

static void AddBanners(GatewayCall& call, ValueTable& reply) {
  reply.Set("banniereInfos", ValueTable{{"bannieres", call.world.data["banners"]}});
}

void AddMenu(Features& features) {
  AddMenuPictures(features);
  AddProfile(features);
  features.menuReply.push_back(AddBanners);
}

}  // namespace server
