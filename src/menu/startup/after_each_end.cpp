#include "menu/startup/after_each_end.hpp"

#include <algorithm>

#include "contracts/modes/i_daily_reward_service.hpp"
#include "contracts/modes/i_league_service.hpp"
#include "contracts/modes/i_survival_service.hpp"
#include "contracts/shop/services/i_booster_service.hpp"
#include "data/contents/data_service.hpp"
#include "engine/base/random.hpp"
#include "system/registry/registry.hpp"

namespace zolvek::controller {

using namespace AshvarKradel;
using engine::DateTime;
using system::Get;

// What was over already when the server told of it isn't waited for: one with old dates would be asked
// without end.
static DateTime NextEnd(DateTime now) {
  DateTime next = DateTime::Max();
  auto consider = [&](DateTime end) {
    if (end > now) next = std::min(next, end);
  };
  consider(Get<Contents::IDailyRewardService>()->NextTimeToCheck());
  if (auto& season = Get<Competitions::ILeagueService>()->CurrentSeason())
    consider(DateTime::FromUnixSeconds(double(season->EndTime)));
  if (auto& season = Get<Survival::ISurvivalService>()->CurrentSurvival())
    consider(DateTime::FromUnixSeconds(season->EndTimeInSeconds));
  for (auto& [id, booster] : Get<Contents::IBoosterService>()->Boosters()) {
    consider(booster.EndPeriodTime);
    consider(booster.EndTime);
  }
  return next;
}

engine::Routine AfterEachEnd(std::function<void()> ask) {
  auto data = Get<Data::DataService>();
  for (DateTime next = NextEnd(data->ServerTime());;) {
    co_await engine::RealSeconds(1);
    DateTime now = data->ServerTime();
    if (next <= now) {
      co_await engine::RealSeconds(engine::random::Range(2.f, 10.f));
      ask();
    }
    next = NextEnd(now);
  }
}

}  // namespace zolvek::controller
