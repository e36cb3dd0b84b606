#pragma once
#include "engine/controls/button.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "ui/cards/zoom/big_card.hpp"

namespace zolvek::ui::popup::BigCard::InFight {

// The parameter has gained a button while its card is shown.
struct ShowFightButtonMessage {};

struct InfoBigCardWithSendToFightButton : BigCardInfo {
  bool ShouldShowSendToFightButton = false;
  engine::Callback<> _sendToFightButtonCallback;
  engine::Ref<card::CardVisual> CardVisual;  // on the table; without it, the catalogue's card is shown
};

struct BigCardWithSendToFightButtonSceneParameter : controller::ServerSceneParameter {
  InfoBigCardWithSendToFightButton Infos;

  void SetBigCardNoSendToFightButton(card::CardVisual* card) {
    SetBigCardVisualWithSendToFightButton(card, {});
  }
  void SetBigCardVisualWithSendToFightButton(card::CardVisual* card, engine::Callback<> onClick);
};

// A card of the table, zoomed, as it is at this moment.
class BigCardWithSendToFightButton : public BigCard {
 public:
  engine::Ref<engine::Button> _sendToFightButton;  // set in the scene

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
};

void BuildFightCardScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popup::BigCard::InFight
