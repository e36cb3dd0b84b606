#pragma once
#include "contracts/shop/booster_presentation.hpp"
#include "engine/ui/build.hpp"
#include "shop/boosters/card_shop_product_base_info.hpp"
#include "skin/tiles/shop_tile.hpp"
#include "system/names.hpp"

namespace zolvek::controller {
class ShopPageUIController;
}

namespace zolvek::ui::shop {

using TileInfo = std::shared_ptr<CardShopProductBaseInfo>;  // the page's: it notes that the player has looked

bool IsBoosterPurchasableAtTime(const CardShopProductBaseInfo& tile, engine::DateTime serverTime);
std::optional<engine::TimeSpan> CountdownOf(const CardShopProductBaseInfo& tile, engine::DateTime serverTime);
popup::boosterPresentation::InfosBoosterPresentationShop PresentationOf(const CardShopProductBaseInfo& tile);

// One booster of the shop page.
class CardShopProductBase : public engine::Component {
 public:
  static constexpr int ONE_MINUTE_IN_SECONDS = 60;

  // set in the template
  engine::Ref<::zolvek::controller::ShopPageUIController> _controller;
  skin::ShopTile _tile;
  engine::Ref<AsyncSprite> _picture;
  engine::Ref<TextParser> _title, _price;

  void Build(TileInfo info);
  void CardSelect();
  void PriceSelect();
  void BoosterSelect() { engine::LogInfo("Booster select"); }
  void OnDisable() override { StopRoutines(); }

 private:
  void UpdateConditionalTexts();
  engine::Routine UpdateBoosterTimer();

  TileInfo _info;
};

CardShopProductBase* MakeBoosterTile(engine::Parent row, const engine::Place& place);

}  // namespace zolvek::ui::shop
