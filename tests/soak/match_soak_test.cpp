#include <random>

#include "app/visits/table_player.hpp"
#include "contracts/match/i_game_service.hpp"
#include "contracts/match/i_matchmaking_service.hpp"
#include "networking/realtime/i_smartfox_service.hpp"
#include "networking/realtime/rq_rp.hpp"
#include "server/match/rigging.hpp"
#include "server/realtime/fight_server.hpp"
#include "support/environment.hpp"
#include "support/slow_phone.hpp"
#include "support/whole_client.hpp"
#include "system/registry/registry.hpp"

using AshvarKradel::Game::IGameService;
using AshvarKradel::Networking::Smartfox::ISmartfoxService;
using zolvek::app::TablePlayer;
using zolvek::system::Get;

namespace {

enum class Mishap { Cut, Silence, Garbage };

// The seed chooses the match, how it is played, what befalls its link, and when.
struct Matches : testing::TestWithParam<int> {
  SlowPhone phone;
  InMenu client;
  TablePlayer player{client};
  std::mt19937 chance{unsigned(GetParam())};
  Mishap mishap = Mishap(GetParam() % 3);

  bool IsOver() const {
    return !TablePlayer::Table() && !Get<AshvarKradel::Game::IMatchmakingService>()->IsSearching() &&
           (client.IsAtHome() || client.hand.Sees("match/result") || client.hand.Sees("modes/trophies"));
  }

  void SpoilTheAnswerTo(const std::string& call) {
    constexpr server::Fault kFaults[] = {server::Fault::Cut, server::Fault::Late, server::Fault::Garbage};
    client.server->faults.Next(kFaults[size_t(mishap)], "fight/" + call, 1, 600);
  }

  void BefallAStepOfTheSearch() {
    constexpr const char* kSteps[] = {"login", "join", "lobby"};
    SpoilTheAnswerTo(kSteps[chance() % std::size(kSteps)]);
    client.Tap("_HOME_FIGHT");
  }

  // During the wait for an opponent, or at the table. Early moments are the likelier ones.
  void BefallSomeMoment() {
    double part = double(chance() % 1000) / 1000, moment = engine::Now().realTime + 0.5 + 100 * part * part;
    client.Tap("_HOME_FIGHT");
    bool hasSatDown = false;
    player.PlayUntil("the mishap", [&] {
      hasSatDown |= bool(TablePlayer::Table());
      return engine::Now().realTime >= moment || (hasSatDown && !TablePlayer::Table());
    });
    if (mishap == Mishap::Garbage && chance() % 2) return SendAnUnreadableRound();
    SpoilTheAnswerTo("sendEmote");
    Get<ISmartfoxService>()->SendCommandString("GameLogicPve", "sendEmote", {1});
  }

  void SendAnUnreadableRound() {
    client.server->Do([&](server::World& world) {
      if (server::Guest* guest = world.fight->GuestOf(client.Player().Id))
        world.fight->TellJson(*guest, "mactchLaunch",
                              {{"userID_1", "?"}, {"user_bench", engine::Value::List({7})}});
    });
  }
};

TEST_P(Matches, ALinkThatFailsAtAnyMomentLeadsOn) {
  constexpr double kLongestWait = 30, kLongestPlayback = 40;
  client.server->Do([&](server::World& world) {
    RigMatches(world, {{"seed", GetParam()}, {"geared", GetParam() % 6}, {"foe_geared", 3}});
  });
  player.card = chance() % 5;
  player.rerolls = int(chance() % 3);
  if (GetParam() % 7 == 1)
    BefallAStepOfTheSearch();
  else
    BefallSomeMoment();

  double end = engine::Now().realTime + kLongestWait;
  while (!IsOver() && !client.hand.Reads("_INTERNET_CONECTION_LOST")) {
    bool resultComes = Get<IGameService>()->IsResultQueued();
    ASSERT_LT(engine::Now().realTime, end + (resultComes ? kLongestPlayback : 0)) << client.Story();
    client.WaitImpatiently(0.25);
    if (resultComes && !Get<IGameService>()->IsResultQueued()) end = engine::Now().realTime + kLongestWait;
  }
  client.server->faults.Stop();
  if (!IsOver()) {
    client.Tap("_OK");
    ASSERT_TRUE(client.ComesHome());
  }

  // And nothing of it lingers in the next match.
  client.Wait(1);
  client.TapIfThere("match/result/close");
  ASSERT_TRUE(client.GoToMenu());
  client.Tap("_HOME_FIGHT");
  player.PlayUntilFight();
}

INSTANTIATE_TEST_SUITE_P(Seeds, Matches, testing::Range(0, SoakRuns(3)));

TEST(AMoveThatTheServerDrops, EndsAMatchWithoutTimers) {
  SlowPhone phone;
  WholeClient client;
  client.server->StartPlayersAs(R"({"tutorial": []})");
  client.server->faults.Next(server::Fault::Refuse, std::string("fight/") + RQ_RP::RQ_PLAY_DICE);
  EXPECT_TRUE(client.GoToMenu());
  EXPECT_TRUE(client.log.Has("Connection lost!"));
}

}  // namespace
