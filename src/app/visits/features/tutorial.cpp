#include "app/visits/pupil.hpp"
#include "app/visits/tour.hpp"
#include "engine/base/unicode.hpp"

namespace zolvek::app {

static void SaveSpeeches(Visitor& visitor, std::initializer_list<const char*> speeches) {
  for (const char* speech : speeches) {
    Pupil(visitor).FollowUntil(speech);
    visitor.Wait(0.8);
    visitor.SaveNow("tutorial-" + engine::ToLower(speech));
  }
}

static void SeeFirstGame(Visitor& visitor) {
  visitor.TellServer("rig", R"({"seed": 4})");
  Pupil(visitor).NameHero();
  SaveSpeeches(visitor,
               {"WELCOME", "YOU_ARE_ATTACKER", "YOUR_HEROES_ON_LEFT", "CHOOSE_HERO", "CONFIRM_HERO",
                "OPPONENT_CHOOSED_HERO", "YOUR_FIRST_SKILL", "SWORD_ATTACKS", "LOCK_DICE", "ROLL_DICE",
                "VALIDATE_DICE", "DEFENSE", "SELECT_YOUR_DEFENDER", "END_FIRST_GAME_SPEECH"});
}

static void SeeLaterLessons(Visitor& visitor) {
  visitor.TellServer("rig", R"({"seed": 4, "attacks": true})");
  visitor.Tap("_PLAY_NOW");
  SaveSpeeches(visitor, {"SKILL_2_UNLOCKED", "SKILL_1_IMPROVED"});
  Pupil(visitor).Obey();
  visitor.GoHome();
  visitor.Tap("_HOME_FIGHT");
  SaveSpeeches(visitor, {"KEY_EMPTY", "EXPLAIN_SKILL_TARGET_AGGREGATE"});
}

void VisitTutorial(Tour& tour) {
  tour.FromLaunch("tutorial/first-game", SeeFirstGame, R"({"tutorial": []})");
  tour.FromLaunch(
      "tutorial/level-2", SeeLaterLessons,
      R"({"name": "Apprentie", "deck": [182, 101, 111, 121, 131], "tutorial": ["welcome", "first_game"]})");
}

}  // namespace zolvek::app
