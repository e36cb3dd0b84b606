#pragma once
#include "contracts/shop/booster_presentation.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/show.hpp"
#include "ui/shared/booster_picture.hpp"

namespace zolvek::ui::popup::boosterPresentation {

// One booster: what it is, how often and how long it can be had, and its price.
class BoosterPresentationShopPopup : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<TextParser> _title, _content, _copies, _dateLimit, _price;
  BoosterWindow _window;
  engine::Ref<engine::Button> _pictureButton, _overviewButton, _buyButton;

  void Build(const InfosBoosterPresentationShop& infos);

 private:
  void SetDisplayOfRefreshOrEndPanel(const InfosBoosterPresentationShop& infos);
};

}  // namespace zolvek::ui::popup::boosterPresentation

namespace zolvek::controller {

class ControllerShopBoosterPresentation
    : public ui::controller::UIController<ControllerShopBoosterPresentation,
                                          ui::popup::boosterPresentation::BoosterPresentationShopPopup> {
 public:
  ui::controller::SceneController _confirmBuyPopupOpener;  // set in the scene

  void BuildUi() override;
  void OpenBoosterOverview();
  void OpenConfirmBuyPopup() { ui::Run(_confirmBuyPopupOpener); }
  void OpenPopupBuyBooster();
  void BuyBooster();
};

void BuildBoosterPresentationScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
