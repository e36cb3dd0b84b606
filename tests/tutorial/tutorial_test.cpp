#include "app/visits/pupil.hpp"
#include "app/visits/table_player.hpp"
#include "contracts/match/i_matchmaking_service.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "game/table/fight_game_ui_controller.hpp"
#include "networking/realtime/i_smartfox_service.hpp"
#include "support/wanderer.hpp"
#include "support/whole_client.hpp"
#include "system/screens/show.hpp"
#include "tutorial/progress/tutorial_controller.hpp"
#include "ui/shared/cards/level_3_purchase.hpp"

using namespace zolvek::system::tutorial;
using zolvek::app::Pupil;
using zolvek::app::TablePlayer;
using zolvek::system::Get;

namespace {

struct Lessons : testing::Test, WholeClient {
  void LogInAs(const std::string& state) {
    server->StartPlayersAs(R"({"name": "Apprentie", )" + state + "}");
    Tap("_PLAY_NOW");
  }
  bool HasReached(const char* slug) { return Get<TutorialController>()->System->IsCompleted(slug); }
  size_t CoveredSymbols() {  // of his fighter
    auto* card = TablePlayer::Table()->FightGame()->FightGamePhaseCardSelected()->SelectedPlayerCard();
    return card->GuildSlot()->Children().size() + card->ClassSlot()->Children().size() +
           card->RaceSlot()->Children().size();
  }

  Pupil pupil{*this};
};

TEST_F(Lessons, ANewPlayerIsLedThroughHisFirstMatch) {
  server->StartPlayersAs(R"({"tutorial": []})");
  pupil.NameHero();
  pupil.FollowUntil("SELECT_YOUR_DEFENDER");
  EXPECT_EQ(pupil.heard, (Calls{"WELCOME", "YOU_ARE_ATTACKER", "YOUR_HEROES_ON_LEFT", "CHOOSE_HERO",
                                "CONFIRM_HERO", "OPPONENT_CHOOSED_HERO", "THIS_IS_YOUR_SKILLS",
                                "YOUR_FIRST_SKILL", "SWORD_ATTACKS", "LOCK_DICE", "ROLL_DICE", "LOCK_DICE",
                                "VALIDATE_DICE", "DEFENSE", "SELECT_YOUR_DEFENDER"}));
  pupil.FollowUntil("END_FIRST_GAME_SPEECH");
  pupil.Obey();
  EXPECT_TRUE(CanTap("emote"));
  TablePlayer(*this).PlayMatch();
  ASSERT_TRUE(GoToMenu());
  Restart();
  ASSERT_TRUE(ComesHome());
  EXPECT_TRUE(HasReached("first_game"));
}

TEST_F(Lessons, ARestartGoesOnAfterTheWelcome) {
  LogInAs(R"("tutorial": [])");
  pupil.FollowUntil("CHOOSE_HERO");
  Restart();
  pupil.heard.clear();
  pupil.FollowUntil("CHOOSE_HERO");
  EXPECT_EQ(pupil.heard.front(), "WELCOME_BACK");
}

TEST_F(Lessons, ARefusedSearchLeadsToTheMenu) {
  LogInAs(R"("tutorial": [], "deck": [101, 111, 121, 131, 9999])");
  EXPECT_TRUE(ComesHome());
  EXPECT_TRUE(zolvek::ui::Parameter<zolvek::ui::controller::FightGameServerScenesData>().AutoDisplay);
}

TEST_F(Lessons, AMatchThatIsLeftTakesItsScriptAlong) {
  LogInAs(R"("tutorial": [])");
  pupil.FollowUntil("CHOOSE_HERO");
  PressBackKey();
  Tap("_OUI");
  ASSERT_TRUE(GoToMenu());
  Tap("_HOME_FIGHT");
  TablePlayer(*this).PlayUntilDice();
  EXPECT_EQ(Pupil::Speech(), "");
  EXPECT_TRUE(CanTap("emote"));
  EXPECT_FALSE(HasReached("first_game"));
}

TEST_F(Lessons, ASpeechDoesNotHideThatTheLinkIsLost) {
  LogInAs(R"("tutorial": [])");
  pupil.FollowUntil("YOU_ARE_ATTACKER");
  Get<AshvarKradel::Networking::Smartfox::ISmartfoxService>()->Disconnect(false);
  ASSERT_TRUE(Reads("_INTERNET_CONECTION_LOST"));
  EXPECT_EQ(Pupil::Speech(), "");
  EXPECT_TRUE(GoToMenu());
}

TEST_F(Lessons, AWandererIsNotStuckInThem) {
  LogInAs(R"("tutorial": [])");
  pupil.FollowUntil("WELCOME");
  EXPECT_TRUE(Wanderer(*this, 7).Walk(40));
}

TEST_F(Lessons, TheFifthGameIsTimedAndSaysSo) {
  LogInAs(R"("tutorial": ["welcome", "first_game"], "set": {"wonGamesCount": 4})");
  Tap("_HOME_FIGHT");
  WaitUntil("the warning", [] { return Pupil::Speech() == "TIMER_ENABLED"; });
  EXPECT_EQ(Get<AshvarKradel::Game::IMatchmakingService>()->GameMode(), "trainingTutorial");
  Wait(5);
  EXPECT_TRUE(TablePlayer::Table()->FightGameRounds()->IsTimerRunning());
  EXPECT_EQ(Pupil::Speech(), "");
}

TEST_F(Lessons, ACardOfLevel2IsExplainedInTheMenuAndInItsFirstFight) {
  LogInAs(R"("tutorial": ["welcome", "first_game"], "deck": [182, 101, 111, 121, 131])");
  pupil.FollowUntil("SKILL_1_IMPROVED");
  pupil.Obey();
  ASSERT_TRUE(GoToMenu());
  Tap("_HOME_FIGHT");
  pupil.FollowUntil("GAME_RESOLUTION_FLOW");
  EXPECT_EQ(CoveredSymbols(), 3u);
  pupil.FollowUntil("EXPLAIN_SKILL_TARGET_AGGREGATE");
  pupil.Obey();
  TablePlayer(*this).PlayRound();
  EXPECT_EQ(CoveredSymbols(), 0u);
  for (const char* slug : {"first_obtain_card_lvl2", "first_fight_card_lvl2", "first_aggregate_skill_seen"})
    EXPECT_TRUE(HasReached(slug)) << slug;
}

TEST_F(Lessons, TheGuideWaitsUntilASealIsChosenForABoughtCard) {
  LogInAs(R"("tutorial": ["welcome", "first_game"], "coins": 9000)");
  ASSERT_TRUE(ComesHome());
  auto* asker = Get<TutorialController>().get();
  zolvek::ui::AskToBuyLevel3(asker, {"101", "Aldra", true}, {asker, zolvek::ui::ProposeSeal});
  Tap("_OUI");
  WaitFor("_SEAL_CHOOSE");
  Wait(3);
  EXPECT_EQ(Pupil::Speech(), "");
  PressBackKey();
  pupil.FollowUntil("FIRST_HERO_LVL2");
}

TEST(TutorialProgress, AnObjectiveIsReachedOnceAndKnowsWhetherItWasBefore) {
  engine::Engine engine;
  TutorialSystem system;
  system.OnLoad({true, "", {{"new", 3}, {"again", 1}}, {{"new", 1}}, {}, {"again"}});
  bool isFirst = false;
  EXPECT_FALSE(system.AddProgress("new", 1, isFirst));
  EXPECT_TRUE(system.AddProgress("new", 1, isFirst) && isFirst);
  EXPECT_FALSE(system.AddProgress("new", 1, isFirst) || isFirst);
  EXPECT_TRUE(system.AddProgress("again", 1, isFirst) && !isFirst);
  system.OnLoad({});
  EXPECT_FALSE(system.IsSystemReady() || system.IsCompleted("new"));
}

}  // namespace
