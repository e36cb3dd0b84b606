#pragma once
#include "engine/names.hpp"
#include "engine/object/scene_object.hpp"

namespace zolvek::ui::hardToSoft {

// One offer of soft currency for hard currency.
struct HardToSoftProductInfo {
  bool isPromotion = false;
  int32_t hardCurrencyCost = 0, gainSoftCurrency = 0;
  int32_t imageIndex = 0;
};

}  // namespace zolvek::ui::hardToSoft

namespace zolvek::store {

// Shows an offer and sells nothing. The exchange has rows of its own.
class DefaultHardToSoftProductBar : public engine::Component {
 public:
  // set in the template
  engine::Ref<engine::Text> txtPriceInHard, txtSoftAmount;
  engine::Ref<engine::Image> productImage;
  engine::Ref<engine::SceneObject> promoFlag;  // optional

  ui::hardToSoft::HardToSoftProductInfo ProductInfo;

  void Load(const ui::hardToSoft::HardToSoftProductInfo& productInfo);
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Woverloaded-virtual"  // a button's action, not the pointer's callback
  void OnClick() const;
#pragma GCC diagnostic pop
  void OnItemBought() {}
};

}  // namespace zolvek::store
