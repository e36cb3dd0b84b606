#include "modes/register_modes.hpp"

#include "contracts/modes/scenes.hpp"
#include "modes/daily/calendar/bonus_day_ui_controller.hpp"
#include "modes/daily/daily_reward_service.hpp"
#include "modes/history/history_scenes.hpp"
#include "modes/history/past_games_service.hpp"
#include "modes/leagues/divisions/current_league_division.hpp"
#include "modes/leagues/league_service.hpp"
#include "modes/leagues/move/popup_league.hpp"
#include "modes/leagues/ranking/league_ranking_controllers.hpp"
#include "modes/survival/page/survival_page_ui_controller.hpp"
#include "modes/survival/survival_service.hpp"
#include "modes/trophies/popup_new_trophies.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

using namespace zolvek::controller;
using zolvek::system::scene::MainMenuContext;

void RegisterModes(zolvek::system::scene::Registration& registration) {
  registration.Service<Competitions::LeagueService>();
  registration.Service<Survival::SurvivalService>();
  registration.Service<Contents::History::PastGamesService>();
  registration.Service<Contents::DailyRewardService>();
  RegisterHistoryScenes(registration);
  registration.Scenes(MainMenuContext(), 0, {{SurvivalPageScene(), BuildSurvivalPageScene}});
  registration.Scenes(MainMenuContext(), 1,
                      {{LeagueDivisionsScene(), BuildLeagueDivisionsScene},
                       {LeagueRankingScene(), BuildLeagueRankingScene},
                       {MasterRankingScene(), BuildMasterRankingScene},
                       {LeagueMoveScene(), zolvek::ui::popup::league::BuildLeagueMoveScene},
                       {DailyRewardScene(), BuildDailyRewardScene},
                       {NewTrophiesScene(), zolvek::ui::popup::trophies::BuildNewTrophiesScene}});
}

}  // namespace AshvarKradel
