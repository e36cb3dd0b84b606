#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/cards/views/card_visual.hpp"
#include "ui/cards/zoom/big_card_scene.hpp"

namespace zolvek::ui::popup::BigCard {

// One card, zoomed.
class BigCard : public BaseCanvas {
 public:
  static constexpr int32_t MAX_CARD_LEVEL = 3;

  engine::Ref<card::CardVisual> _card;  // set in the scene
  void AddCard(engine::Parent screen);  // for scenes: 800 wide, in the middle, with room for a button below

  virtual void Build(std::shared_ptr<BigCardInfo> infos);  // a card without a row leaves it empty
  card::CardVisual* Card() const { return _card.get(); }
  using BaseCanvas::Open;
  void Open(const std::string& /*cardId*/) { Open(); }  // it shows the card that was built
  void Close() override;

 protected:
  std::shared_ptr<card::CardInfo> _cardInfos;
  std::shared_ptr<BigCardInfo> _infos;
};

}  // namespace zolvek::ui::popup::BigCard

namespace zolvek::controller {

class BigCardController
    : public ui::controller::UIController<BigCardController, ui::popup::BigCard::BigCard> {
 public:
  ui::popup::BigCard::BigCard& BigCard() const { return View(); }
  void BuildUi() override;
};

void BuildBigCardScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
