#pragma once
#include "contracts/shop/hard_to_product.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::controller {
class HardToSoftUIController;
}

namespace zolvek::ui::hardToSoft {

// One tier. The later it stands, the higher its pile.
class HardToProductDisplayer : public carousel::ACarouselElementDisplayer<HardToProductInfo> {
 public:
  // set in the template
  engine::Ref<::zolvek::controller::HardToSoftUIController> _hardToSoftUIController;
  engine::Ref<engine::Text> _softAmount;
  engine::Ref<TextParser> _hardCost;
  engine::Ref<engine::SceneObject> _ribonBestOffer;
  engine::Ref<engine::Image> _productImage;

  void Replenish(const HardToProductInfo& view) override;
  void BuyProduct();

 private:
  HardToProductInfo _view;
};
using HardToProductCarousel = carousel::VerticalScrollCarousel<HardToProductDisplayer, HardToProductInfo>;

class HardToProductCanvas : public BaseCanvas {
 public:
  engine::Ref<HardToProductCarousel> _carousel;  // set in the scene
  void Build(std::vector<HardToProductInfo> tiers);
};

}  // namespace zolvek::ui::hardToSoft

namespace zolvek::controller {

enum class ProductType { NONE = 0, SOFT = 1, SEAL = 2 };

// Sells coins, or fragments of one seal, for Vorn.
class HardToSoftUIController
    : public ui::controller::UIController<HardToSoftUIController, ui::hardToSoft::HardToProductCanvas> {
 public:
  ProductType _product = ProductType::SOFT;  // set in the scene

  void BuildUi() override;
  void ValidateBuyItem(ui::hardToSoft::HardToProductInfo view);
  void ShowOperationFeedback(bool success);
  void CloseAction();
};

void BuildCoinsExchangeScene(engine::SceneBuilder& scene);
void BuildFragmentsExchangeScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
