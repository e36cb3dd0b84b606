#pragma once
#include "system/names.hpp"
#include "ui/cards/zoom/big_card.hpp"
#include "ui/shared/cards/level_3_purchase.hpp"

namespace zolvek::ui::popup::BigCard {

// A zoomed card whose highest level is offered, unless the player has it or it isn't for sale.
class BigCardWithBuyButton : public BigCard {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _buyButton;
  engine::Ref<TextParser> _buyTextParser;

  void Build(std::shared_ptr<BigCardInfo> infos) override;
  const Level3Offer& Offer() const { return _offer; }

 private:
  Level3Offer _offer;
};

namespace WithBuyButton {

class ControllerBigCardWithBuyButton
    : public controller::UIController<ControllerBigCardWithBuyButton, BigCardWithBuyButton> {
 public:
  void BuildUi() override;
  void OpenPopupBuyBooster();

 private:
  void OnBought(const std::string& cardId);
};

void BuildBuyCardScene(engine::SceneBuilder& scene);

}  // namespace WithBuyButton
}  // namespace zolvek::ui::popup::BigCard
