#include "contracts/modes/scenes.hpp"
#include "data/time/time_displayers.hpp"
#include "modes/survival/page/survival_card_choice.hpp"
#include "modes/survival/page/survival_displayer_list.hpp"
#include "modes/survival/page/survival_lives_displayer.hpp"
#include "modes/survival/page/survival_page_ui_controller.hpp"
#include "modes/survival/page/survival_popups.hpp"
#include "modes/survival/page/survival_scenery.hpp"
#include "modes/survival/page/survival_sub_menus.hpp"
#include "skin/controls/button.hpp"
#include "system/screens/frames/frames.hpp"
#include "ui/lists/list_state.hpp"
#include "ui/shared/season_countdown.hpp"

namespace zolvek::controller {

using namespace ui::survival;

template <class SubMenu>
static void AddSubMenu(SurvivalMenu* menu, engine::Parent body, StateSurvival state) {
  auto* subMenu = engine::Make<SubMenu>(body);
  subMenu->_menu = menu;
  subMenu->AddContents();
  subMenu->Close();
  menu->_menus.push_back({subMenu, state});
}

// They wait, unseen, until a sub-menu takes them.
static void AddTravellingViews(SurvivalMenu* menu, engine::Parent body, SurvivalPageUIController* page) {
  engine::SceneObject* store = engine::Group(body, {32, 0, -32, SurvivalDisplayerList::kHeight});
  store->SetActive(false);
  menu->_dayStrip = MakeSurvivalTrail(store, {page, &SurvivalPageUIController::ShowBigBooster});
  menu->_lives = MakeSurvivalLives(store);
  menu->_deckList = engine::Make<ui::collection::SurvivalCardList>(store, {}, "deck");
  menu->_deckList->AddCells();
  menu->_deckList->_openBigCard = {page, &SurvivalPageUIController::OpenBigCard};
}

static time::EndCountdownWaiter* AddRefreshingWaiter(SurvivalPageUIController* page) {
  auto* waiter = engine::Add<time::EndCountdownWaiter>(page);
  waiter->OnCountdownEnd.Add(page, &SurvivalPageUIController::RefreshSurvival);
  return waiter;
}

void BuildSurvivalPageScene(engine::SceneBuilder& scene) {
  auto [page, menu, body, frame] = ui::AddTab<SurvivalPageUIController>(
      scene, SurvivalPageScene(), ui::controller::MenuPages::SURVIVAL, DrawNightHills);
  menu->_controller = page;
  menu->_lockWaiter = AddRefreshingWaiter(page);
  menu->_seasonWaiter = AddRefreshingWaiter(page);

  AddSubMenu<SurvivalMenuModeBegin>(menu, body, StateSurvival::BEGIN);
  AddSubMenu<SurvivalMenuModeChooseCard>(menu, body, StateSurvival::CHOOSE_HEROES);
  AddSubMenu<SurvivalMenuModeBasic>(menu, body, StateSurvival::BASIC);
  AddSubMenu<SurvivalMenuModeCycleEnded>(menu, body, StateSurvival::CYCLE_ENDED);
  AddSubMenu<SurvivalMenuEndGamePreview>(menu, body, StateSurvival::END_FIGHT);
  AddTravellingViews(menu, body, page);
  menu->_state = ui::AddListState(body, {0, 400, 0, -200}, symbol::Survival,
                                  {"_SURVIVAL_NO_SEASON", "Aucune saison de survie en cours"});

  skin::Label(body, {160, 196, -160, 84}, type::PageTitle, {"_TAB_SURVIVAL", "Survie"},
              engine::Align::Center);
  menu->_seasonCountdown = ui::MakeSeasonCountdown(body, 288, engine::TopLeft);
  auto rules = skin::MakeRoundButton(body, {936, 196, 104, 104, engine::Right}, symbol::Info);
  rules->Owner()->SetName("rules");
  rules->_clicked.Add(MakeSurvivalRules(body), &SurvivalMenuTutorial::OpenTuto);
  page->_boosterZoom = MakeBoosterZoom(body);
  page->_boosterZoom->_openBoosterOverview = {page, &SurvivalPageUIController::OpenBoosterOverviewFor};
}

}  // namespace zolvek::controller
