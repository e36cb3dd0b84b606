#pragma once
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/shared/booster_slots.hpp"

namespace AshvarKradel::Contents {
struct BoosterContentResponse;
}

namespace zolvek::ui::BoosterOverview {

class BoosterOverview : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<BoosterOverviewCarousel> _carousel;
  engine::Ref<AsyncSprite> _boosterImage;
  engine::Ref<TextParser> _textParserButton;
  engine::Ref<engine::SceneObject> _buyButton, _loadingCanvas, _background;

  void ShowLoading();
  void HideLoading() { _loadingCanvas->SetActive(false); }
  void Build(const std::vector<BoosterInfo>& infos, const BoosterInformations& price);
  void BuildForSurvival(const std::vector<BoosterInfo>& infos, const BoosterInformations& price);
};

class BoosterOverviewAdapter : public adaptater::AdaptaterBase {};  // the controller fills the view

}  // namespace zolvek::ui::BoosterOverview

namespace zolvek::ui::controller {

struct BoosterOverviewContent : ServerSceneParameter {
  std::vector<BoosterOverview::BoosterInfo> DisplayersInfos;
  BoosterOverview::BoosterInformations PriceInformations;
};

}  // namespace zolvek::ui::controller

namespace zolvek::controller {

// The cards or the seals that a booster may give, as the server tells at each opening.
class BoosterOverviewUIController
    : public ui::controller::UIController<BoosterOverviewUIController, ui::BoosterOverview::BoosterOverview> {
 public:
  void BuildUi() override;
  void Close() override;
  void OpenPopupBuyBooster();
  void BuyBooster();
  void CloseAction();

 private:
  engine::Routine WaitForContent(int32_t boosterId);
  void BuildContentFromResponse(const AshvarKradel::Contents::BoosterContentResponse& reply);

  engine::RoutineHandle _waiting;  // for the booster that was asked for last
};

void BuildBoosterOverviewScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
