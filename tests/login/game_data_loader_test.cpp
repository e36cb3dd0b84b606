/*
 * Follows the client from the login page through the loading of the game data to the menu, mostly
 * while something goes wrong on the way. A test first changes the server's settings or lines up
 * faults, then taps play and watches the calls the server hears, the log and the page. The
 * preparation has to come before the tap, because loading starts with it.
 */
#include "login/game_data_loader.hpp"

#include "contracts/friends/i_friend_defy_system.hpp"
#include "contracts/friends/i_friend_system.hpp"
#include "networking/http/polled_page.hpp"
#include "networking/realtime/i_sfs2x_service.hpp"
#include "networking/realtime/i_smartfox_service.hpp"
#include "support/whole_client.hpp"
#include "system/images/image_manager.hpp"
#include "system/registry/registry.hpp"
#include "tutorial/progress/tutorial_controller.hpp"

using namespace AshvarKradel;
using server::Fault;
using zolvek::system::Get;

namespace {

struct GameData : testing::Test, WholeClient {
  void Define(const char* name, engine::Value value) {
    server->Do([&](server::World& world) { world.data["defines"].AsTable().Set(name, value); });
  }
  // How long it takes from now until the server has heard this call so many times.
  double SecondsUntil(const char* call, int times) {
    // Each step takes off what CallsOf reports, so this relies on a call being reported once: with
    // 4 wanted, one call and later three more end the wait at 0.
    double start = engine::Now().time;
    EXPECT_TRUE(StepUntil([&] { return (times -= CallsOf(call)) <= 0; }, 40));
    return engine::Now().time - start;
  }
};

TEST_F(GameData, BothLinksFindTheirServersAfterwards) {
  ASSERT_TRUE(GoToMenu());
  auto fight = Get<Networking::Smartfox::ISmartfoxService>();
  auto social = Get<Networking::sfs2x::ISfs2XService>();
  bool hasConnected = false;  // the search hangs up at once, since it has not asked for this
  fight->OnConnection.Add(engine->KeptRoot(), [&](bool success, const auto&) { hasConnected = success; });
  fight->Connect();
  EXPECT_TRUE(StepUntil([&] { return hasConnected; }));
  social->UserToken = Player().Token;
  social->ConnectToSmartfox();
  EXPECT_TRUE(StepUntil([&] { return social->IsConnected(); }));
  EXPECT_EQ(social->WaitResponseSeconds, 10);
  EXPECT_EQ(social->WaitNoResponseSeconds, 20);
  EXPECT_FALSE(Get<zolvek::system::tutorial::TutorialController>()->Initialized);
}

TEST_F(GameData, SettingsThatAreMissingOrUnreadableDoNotStopIt) {
  // An unreadable period leaves the friends page polling at a rate of 5, a missing one gives the
  // defies a rate of 0, and a missing address becomes an empty host.
  Define("SMARTFOX_SOCIAL_IP", {});
  Define("TICK_AMIS_V2_PERIODE", "often");
  Define("TICK_DEFIS_V2_PERIODE", {});
  ASSERT_TRUE(GoToMenu());
  auto& friends = Get<Social::Friends::IFriendSystem>()->Page();
  EXPECT_EQ(friends.Rate, 5);
  EXPECT_TRUE(friends.Polling);
  EXPECT_EQ(Get<Social::Friends::IFriendDefySystem>()->Page().Rate, 0);
  EXPECT_EQ(Get<Networking::sfs2x::ISfs2XService>()->Host, "");
}

TEST_F(GameData, TheTutorialCanKeepTheClientFromTheMenu) {
  Define("TUTORIAL_ENABLED", "1");
  Tap("_PLAY_NOW");
  ASSERT_TRUE(StepUntil([] { return !engine::scenes::FindAll<GameDataLoader>().empty(); }));
  // Switched off as soon as the loader exists, before it can finish; otherwise it would leave for
  // the menu by itself.
  engine::scenes::FindAll<GameDataLoader>()[0]->AutoSwitchToMainMenuEnabled = false;
  Wait(3);
  EXPECT_TRUE(Get<zolvek::system::tutorial::TutorialController>()->Initialized);
  EXPECT_TRUE(hand.Reads("_LOADING_CARDS"));
  EXPECT_EQ(CallsOf("Game_tick"), 1);
}

TEST_F(GameData, IsAskedForAgainAfterAPause) {
  // Three refusals put three pauses before the fourth call. They add up to about 4.5 seconds, so
  // one lasts about 1.5.
  server->faults.Next(Fault::Refuse, "Load_get_datas", 3);
  Tap("_PLAY_NOW");
  EXPECT_NEAR(SecondsUntil("Load_get_datas", 4), 4.5, 0.5);
  EXPECT_TRUE(CanTap("_CONTINUE"));
}

TEST_F(GameData, ASessionThatStaysLostLeadsToTheLogin) {
  server->faults.Next(Fault::LoseSession, "Load_get_datas", 2);
  Tap("_PLAY_NOW");
  ASSERT_TRUE(Reads("_LOADING_CARDS"));
  ASSERT_TRUE(StepUntil([] { return engine::scenes::IsLoaded("login/authentication"); }));
  EXPECT_TRUE(log.Has("E Session lost on retrieve data"));
  EXPECT_TRUE(CanTap("_CONTINUE"));
}

TEST_F(GameData, ASessionThatIsLostBeforeTheClanDataDoesNotHoldItUp) {
  server->faults.Next(Fault::Refuse, "DataLoader_getAllData", 2);
  Tap("_PLAY_NOW");
  // Used as a plain wait, its result is not needed. The sessions are dropped after the first
  // refusal, so the client's next attempt starts without a valid one.
  SecondsUntil("DataLoader_getAllData", 1);
  server->Do([](server::World& world) { world.players.LoseAll(); });
  EXPECT_TRUE(CanTap("_CONTINUE"));
}

TEST_F(GameData, AServerWithoutTheFightServersAddressIsNotHammered) {
  // An unreadable configuration sends the client back to logging in. Three bad answers mean four
  // logins, which must take more than 4.5 seconds together.
  server->faults.Next(Fault::Garbage, "/config_corvo.xml", 3);
  Tap("_PLAY_NOW");
  EXPECT_GT(SecondsUntil("LoginGateway_autologin", 4), 4.5);
  EXPECT_TRUE(CanTap("_CONTINUE"));
}

TEST_F(GameData, WaitsSixSecondsForPicturesAndNoLonger) {
  ASSERT_TRUE(CanTap("_PLAY_NOW"));
  server->faults.Next(Fault::Late, server::Faults::kPictures, 1, 3600);
  ImageManager::GetInstance()->DownloadImage("shibi", "101.png", 1, "png");
  Tap("_PLAY_NOW");
  SecondsUntil("/config_corvo.xml", 1);
  // At 5.5 seconds loading must still be waiting for the picture, which is an hour late. Another
  // 2.5 make 8, well past the limit of six.
  WaitImpatiently(5.5);
  EXPECT_FALSE(log.Has("game loading phase 2 finished"));
  WaitImpatiently(2.5);
  SecondsUntil("LoginGateway_autologin", 1);
  server->faults.Stop();
  EXPECT_TRUE(CanTap("_CONTINUE"));
}

}  // namespace
