#include "shop/register_shop.hpp"

#include "shop/boosters/booster_service.hpp"
#include "shop/chests/chest_service.hpp"
#include "shop/emotes/emote_service.hpp"
#include "shop/items/item_service.hpp"
#include "shop/offers/offer_wall_service.hpp"
#include "shop/packs/content_pack_service.hpp"
#include "shop/purchases/shop_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Shop {

void RegisterShopServices(zolvek::system::scene::Registration& registration) {
  registration.Service<item::ItemService>();
  registration.Service<Contents::BoosterService>();
  registration.Service<Contents::ContentPackService>();
  registration.Service<Contents::ChestService>();
  registration.Service<Emotes::EmoteService>();
  registration.Service<ShopService>();
  registration.Service<OfferWallService>();
}

void RegisterShop(zolvek::system::scene::Registration& registration) {
  RegisterShopServices(registration);
}

}  // namespace AshvarKradel::Shop
