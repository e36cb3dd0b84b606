#include "shop/register_shop.hpp"

#include "contracts/shop/scenes.hpp"
#include "shop/boosters/booster_service.hpp"
#include "shop/card_offer/big_card_with_buy_button.hpp"
#include "shop/chest_stage/loot_ui_controller.hpp"
#include "shop/chests/chest_service.hpp"
#include "shop/contents/booster_overview_ui_controller.hpp"
#include "shop/emote_menu/emoticon_ui_controller.hpp"
#include "shop/emotes/emote_service.hpp"
#include "shop/exchange/hard_to_soft_ui_controller.hpp"
#include "shop/items/item_service.hpp"
#include "shop/keys/popup_out_of_key.hpp"
#include "shop/loot/popup_loot_controller.hpp"
#include "shop/offers/offer_wall_service.hpp"
#include "shop/packs/content_pack_service.hpp"
#include "shop/page/shop_page_ui_controller.hpp"
#include "shop/presentation/booster_presentation_shop_popup.hpp"
#include "shop/purchases/shop_service.hpp"
#include "shop/reveal/controller_popup_card_keep.hpp"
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
  using namespace zolvek::controller;
  namespace ui = zolvek::ui;
  auto& menu = zolvek::system::scene::MainMenuContext();
  RegisterShopServices(registration);
  registration.Scenes(menu, 0, {{RevealScene(), ui::popupCardKeep::BuildRevealScene}});
  registration.Scenes(menu, 1,
                      {{ShopPageScene(), BuildShopPageScene},
                       {BoosterPresentationScene(), BuildBoosterPresentationScene},
                       {BoosterOverviewScene(), BuildBoosterOverviewScene},
                       {ChestScene(), BuildChestScene},
                       {LootPopupScene(), ui::loot::BuildLootPopupScene},
                       {OutOfKeysScene(), ui::popup::outOfKey::BuildOutOfKeysScene},
                       {CoinsExchangeScene(), BuildCoinsExchangeScene},
                       {FragmentsExchangeScene(), BuildFragmentsExchangeScene},
                       {EmoteShopScene(), ui::emoticon::BuildEmoteShopScene},
                       {BuyCardScene(), ui::popup::BigCard::WithBuyButton::BuildBuyCardScene}});
}

}  // namespace AshvarKradel::Shop
