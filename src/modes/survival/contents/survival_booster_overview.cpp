#include "modes/survival/contents/survival_booster_overview.hpp"

#include "engine/ui/image.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::BoosterOverview {

void SurvivalBoosterOverview::Build(std::vector<BoosterInfo> infos, std::shared_ptr<engine::Sprite> sprite) {
  _carousel->SetElementsToDisplay(std::move(infos));
  _carousel->SetupCarousel();
  _boosterImage->SetEnabled(bool(sprite));
  _boosterImage->SetSprite(std::move(sprite));
}

}  // namespace zolvek::ui::BoosterOverview

namespace zolvek::controller {

void SurvivalBoosterOverviewUIController::BuildUi() {
  auto& shown = ui::Parameter<SurvivalBoosterOverviewSceneParameter>();
  View().Build(shown.CardInfos, shown.BoosterImage);
}

void BuildSurvivalBoosterOverview(engine::SceneBuilder& scene, system::scene::TypedScene& which) {
  auto page =
      ui::AddInnerPage<SurvivalBoosterOverviewUIController>(scene, which, {"_BOOSTER_CONTENTS", "Contenu"});
  page.view->_boosterImage = engine::Make<engine::Image>(page.body, {868, 176, 180, 180, engine::Right});
  page.view->_carousel = ui::BoosterOverview::MakeBoosterSlots(page.body, {0, 490, 0, 920, engine::Middle});
}

}  // namespace zolvek::controller
