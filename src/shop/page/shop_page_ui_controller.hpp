#pragma once
#include "engine/names.hpp"
#include "shop/page/card_shop_product_base.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::ui {
class ListState;
}

namespace zolvek::ui::shop {

using CardShopLine = std::vector<TileInfo>;

class ShopDisplayer : public carousel::ACarouselElementDisplayer<CardShopLine> {
 public:
  std::vector<engine::Ref<CardShopProductBase>> _cardsDisplayers;  // set in the template
  void Replenish(const CardShopLine& line) override;
};
using ShopCarousel = carousel::VerticalScrollCarousel<ShopDisplayer, CardShopLine>;

// The tiles, in rows.
class CardShopMenu : public BaseCanvas {
 public:
  static constexpr size_t ELEMENTS_BY_LINE = 3;
  engine::Ref<ShopCarousel> _carousel;  // set in the scene

  void Build(std::vector<TileInfo> tiles) { _shopCardInfo = std::move(tiles); }
  void Open() override;

 private:
  std::vector<TileInfo> _shopCardInfo;
};

}  // namespace zolvek::ui::shop

namespace zolvek::ui::controller {

struct ShopServerScenesData : ServerSceneParameter {
  std::vector<shop::TileInfo> CardShopList;
};

}  // namespace zolvek::ui::controller

namespace zolvek::controller {

// The first tab. It asks for the boosters each time it opens.
class ShopPageUIController : public ui::controller::UIController<ShopPageUIController> {
 public:
  // set in the scene
  engine::Ref<ui::shop::CardShopMenu> _menu;
  engine::Ref<ui::ListState> _state;

  void BuildUi() override;
  void Open() override;
  void Close() override;
  void OpenBoosterPresentationPopup(ui::popup::boosterPresentation::InfosBoosterPresentationShop infos);

 private:
  void AddLinks() override;
  engine::Routine Refresh();
  void ShowBoosters();
  void RenewPresentation();

  bool _shouldShowShop = false;
  engine::RoutineHandle _refreshing;
};

void BuildShopPageScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
