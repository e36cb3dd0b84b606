#include "contracts/modes/i_daily_reward_service.hpp"
#include "contracts/modes/i_league_service.hpp"
#include "contracts/modes/i_past_games_service.hpp"
#include "contracts/modes/i_survival_service.hpp"
#include "modes/modes_client.hpp"

using namespace AshvarKradel;
using zolvek::system::Get;

// The next player has their own gift, run, games and ranking.
TEST(ModesAfterALogOut, AnswersThatWereOnTheirWayChangeNothing) {
  ModesClient client(R"({"gift": 1, "past_games": 3, "survival": {}})");
  auto daily = Get<Contents::IDailyRewardService>();
  auto survival = Get<Survival::ISurvivalService>();
  auto history = Get<Contents::History::IPastGamesService>();
  auto leagues = Get<Competitions::ILeagueService>();
  auto startCall = [&](const char* call, auto start) {
    client.server.faults.Next(server::Fault::LateAnswer, call, 1, 60);
    start();
    EXPECT_TRUE(StepUntil([&] { return client.CallsOf(call) > 0; }));
  };
  startCall("DailyBonus_get", [&] { daily->AcceptReward(); });
  startCall("Game_infoSurvival", [&] { survival->RefreshSurvivalInformations(); });
  startCall("History_getParties", [&] { history->RequestLoadPastGames(); });
  startCall("History_getClassementsLigues", [&] { leagues->RequestLeagueRanks(); });

  client.login->Desauthenticate();
  EXPECT_FALSE(survival->IsRefreshing());
  client.server.faults.Stop();
  client.Settle();
  EXPECT_TRUE(daily->TodayReward());
  EXPECT_FALSE(survival->CurrentSurvival() || survival->PlayerProgress() || leagues->PlayerLeagueRanking());
  EXPECT_TRUE(history->PlayerPastGames().empty());
}
