#include "modes/register_modes.hpp"

#include "modes/daily/daily_reward_service.hpp"
#include "modes/history/history_scenes.hpp"
#include "modes/history/past_games_service.hpp"
#include "modes/leagues/league_service.hpp"
#include "modes/survival/survival_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterModes(zolvek::system::scene::Registration& registration) {
  registration.Service<Competitions::LeagueService>();
  registration.Service<Survival::SurvivalService>();
  registration.Service<Contents::History::PastGamesService>();
  registration.Service<Contents::DailyRewardService>();
  zolvek::controller::RegisterHistoryScenes(registration);
}

}  // namespace AshvarKradel
