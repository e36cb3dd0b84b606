#include "menu/startup/startup_scene.hpp"

#include "contracts/clans/scenes.hpp"
#include "contracts/collection/scenes.hpp"
#include "contracts/match/scenes.hpp"
#include "contracts/menu/scenes.hpp"
#include "contracts/modes/scenes.hpp"
#include "contracts/shop/scenes.hpp"
#include "menu/startup/card_catalogue_builder.hpp"
#include "menu/startup/startup_context_controller.hpp"
#include "skin/blocks/label.hpp"
#include "system/scene/preparing/scene_preparer.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/show.hpp"

namespace zolvek::controller {

using ui::controller::SceneController;

void BuildMenuBackgroundScene(engine::SceneBuilder& scene) {
  auto screen =
      ui::AddScreen<BackGroundUIController, ui::background::Background>(scene, MenuBackgroundScene());
  skin::Surface(screen.canvas, {}, look::FeltPage);
}

static void SayWhatOpensFirst(ui::controller::StartupContextControllerParameter& start) {
  ui::controller::Scenes frameAndTabs{&HeaderScene(),         &FooterScene(),   &ShopPageScene(),
                                      &CollectionPageScene(), &HomePageScene(), &SurvivalPageScene(),
                                      &ClanPageScene()};
  start._defaultScenesListers = {frameAndTabs, {&MenuBackgroundScene(), &HeaderScene(), &FooterScene()}, {}};
  start._endSurvivalFightAction = start._defaultScenesListers;
  start._endFightAction = {frameAndTabs, {&MenuBackgroundScene(), &EndGameScene()}, {}};
  for (auto* scene : {&EndGameScene(), &NewTrophiesScene()})
    start._endFightAction._sceneToBuild.push_back(scene);
}

void BuildStartupScene(engine::SceneBuilder& scene) {
  engine::SceneObject* root = scene.Add("startup");
  auto* preparer = root->Add<system::scene::ScenePreparer>();
  auto* controller = root->Add<StartupContextController>();
  controller->_scenePreparer = preparer;
  controller->_catalogue = root->Add<CardCatalogueBuilder>();
  controller->_parameter = &ui::Parameter<ui::controller::StartupContextControllerParameter>();
  SayWhatOpensFirst(*controller->_parameter);
  controller->_heroeNameCreated = {{&HeaderScene()}, {}, {&HeroNameScene()}};
  controller->_dailyRewardScene = SceneController::ToShow(DailyRewardScene());
  controller->_scenesAfterDailyRewards = {{&NewTrophiesScene()}, {}, {}};
  controller->_levelUpScene = SceneController::ToShow(LevelUpScene());
  controller->_footer = controller->_sceneToOpenAfterBoosterOpening = &FooterScene();
  controller->_authentication = &system::scene::LoginContext();
  controller->_createNameHeroe = &HeroNameScene();
  controller->_popupInvalidClientVersion = &InvalidVersionScene();
}

}  // namespace zolvek::controller
