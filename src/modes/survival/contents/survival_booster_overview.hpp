#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/shared/booster_slots.hpp"

// The contents of a booster that are known already. The survival page doesn't use it: it has the shop's
// screen ask the server.
namespace zolvek::ui::BoosterOverview {

using SurvivalBoosterDisplayer = BoosterDisplayer;
using SurvivalBoosterSlot = BoosterSlot;
using SurvivalBoosterOverviewCarousel = BoosterOverviewCarousel;

class SurvivalBoosterOverview : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<SurvivalBoosterOverviewCarousel> _carousel;
  engine::Ref<engine::Image> _boosterImage;

  void Build(std::vector<BoosterInfo> infos, std::shared_ptr<engine::Sprite> sprite);
};

class SurvivalBoosterOverviewAdapter : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<SurvivalBoosterOverview> _overview;
  std::vector<BoosterInfo> _boosterInfos;
  std::shared_ptr<engine::Sprite> _boosterImage;

  void Adapt() override { _overview->Build(_boosterInfos, _boosterImage); }
};

}  // namespace zolvek::ui::BoosterOverview

namespace zolvek::controller {

struct SurvivalBoosterOverviewSceneParameter : ui::controller::ServerSceneParameter {
  std::vector<ui::BoosterOverview::BoosterInfo> CardInfos;
  std::shared_ptr<engine::Sprite> BoosterImage;
};

class SurvivalBoosterOverviewUIController
    : public ui::controller::UIController<SurvivalBoosterOverviewUIController,
                                          ui::BoosterOverview::SurvivalBoosterOverview> {
 public:
  void BuildUi() override;
};

void BuildSurvivalBoosterOverview(engine::SceneBuilder& scene, system::scene::TypedScene& which);

}  // namespace zolvek::controller
