#pragma once
#include "contracts/match/fight_card_parameter.hpp"
#include "engine/controls/button.hpp"
#include "ui/cards/zoom/big_card.hpp"

namespace zolvek::ui::popup::BigCard::InFight {

// A card of the table, zoomed, as it is at this moment.
class BigCardWithSendToFightButton : public BigCard {
 public:
  // set in the scene
  engine::Ref<engine::Button> _sendToFightButton;
  engine::Ref<engine::SceneObject> _hurryWarning;  // the table's own is covered

  using BigCard::Build;
  void Build(const InfoBigCardWithSendToFightButton& infos);
  void BuildButton(const InfoBigCardWithSendToFightButton& infos);
  engine::Button* SendToFightButton() const { return _sendToFightButton.get(); }
  bool IsOpen() const;
};

class ControllerBigCardWithSendToFightButton
    : public controller::UIController<ControllerBigCardWithSendToFightButton, BigCardWithSendToFightButton> {
 public:
  InFight::BigCardWithSendToFightButton& BigCardWithSendToFightButton() const { return View(); }
  void BuildUi() override;
  void CloseAction();

 private:
  void AddLinks() override;
  void RebuildFightButton(const ShowFightButtonMessage&);
  void OnHurry(const HurryMessage& message);
};

void BuildFightCardScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popup::BigCard::InFight
