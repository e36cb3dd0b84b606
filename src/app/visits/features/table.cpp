/*
 * Plays rigged matches and pictures the table at chosen moments: card choice, dice, fight, verdict
 * and running out of time. SitDownAt starts the match, then TablePlayer plays up to a given phase
 * while the script saves pictures in between. Fixed seeds go with the rigging, and the short waits
 * are tuned to the animations, so a change in their timing can shift what a picture shows.
 */
#include "app/visits/table_player.hpp"
#include "app/visits/tour.hpp"
#include "app/visits/visitor.hpp"
#include "game/table/clash/animate_fight.hpp"
#include "game/table/fight_game_ui_controller.hpp"

namespace zolvek::app {

static void SitDownAt(Visitor& visitor, const char* rigging) {
  // The rigging has to reach the server before the tap that starts the match.
  visitor.TellServer("rig", rigging);
  visitor.Tap("_HOME_FIGHT");
  visitor.WaitUntil("the table", TablePlayer::Table);
}

static void SeeTable(Visitor& visitor) {
  TablePlayer player(visitor);
  SitDownAt(visitor, R"({"seed": 7, "attacks": true, "geared": 3, "foe_geared": 3})");
  visitor.Wait(0.5);
  visitor.Save("table-attack");
  visitor.Tap("own cards/card 0");
  visitor.Save("table-card");
  // The tap on the card only selects it; this sends it.
  visitor.Tap("_FIGHT_SEND");
  visitor.Wait(0.9);
  visitor.SaveNow("table-waiting");
  visitor.WaitFor("versus");
  visitor.Wait(0.4);
  visitor.SaveNow("table-versus");
  player.PlayUntilDice();
  for (const char* die : {"die 0", "die 2", "die 3"}) visitor.Tap(die);
  visitor.Save("table-dice");
  // Stops as the fight begins, so the first blow can be caught before PlayRound finishes the
  // round.
  player.PlayUntilFight();
  visitor.WaitFor("enemy bill");
  visitor.Wait(0.2);
  visitor.SaveNow("table-blow");
  player.PlayRound();
  visitor.Wait(0.9);
  visitor.SaveNow("table-verdict");
  player.PlayUntilCardChoice();
  visitor.Wait(0.5);
  visitor.Save("table-defence");
  visitor.PressBackKey();
  visitor.Save("table-quit");
}

static void SeeRoundInStrips(Visitor& visitor) {
  TablePlayer player(visitor);
  SitDownAt(visitor, R"({"seed": 3, "attacks": true, "geared": 5, "foe_geared": 5})");
  visitor.SaveStrip("round-1-deal", 0.7);
  visitor.Tap("own cards/card 3");
  visitor.Tap("_FIGHT_SEND");
  visitor.SaveStrip("round-2-choice", 0.6);
  visitor.WaitFor("versus");
  visitor.SaveStrip("round-3-dice", 2.4);
  player.PlayUntilFight();
  // Asks for the table afresh at every call and checks it first, as there may be none any more.
  auto fights = [] { return TablePlayer::Table() && TablePlayer::Table()->AnimationFight()->IsOpen(); };
  // Saves strip after strip until the verdict shows or the fight closes, so their number depends
  // on how long the fight lasts.
  for (int i = 1; fights() && !TablePlayer::ShowsVerdict(); ++i)
    visitor.SaveStrip("round-4-fight-" + std::to_string(i), 2);
  // The verdict must be gone before the strip of the next round begins.
  visitor.WaitUntil("the next round", [] { return !TablePlayer::ShowsVerdict(); });
  visitor.SaveStrip("round-5-next", 0.6);
}

// With the cards that new players have, and the dice saver.
static void SeeALateCard(Visitor& visitor) {
  TablePlayer player(visitor);
  SitDownAt(visitor, R"({"seed": 2, "attacks": true})");
  visitor.Wait(0.5);
  visitor.Save("table-first-cards");
  player.card = 1;
  player.PlayRound();
  visitor.Wait(0.9);
  visitor.SaveNow("table-first-verdict");
  visitor.WaitFor("_FIGHT_HURRY");
  visitor.Save("table-hurry");
  // Selects a card but never sends it, so the time runs out and the match is lost.
  visitor.Tap("own cards/card 0");
  visitor.Save("table-hurry-card");
  visitor.WaitFor("_LEAVE_LOST");
  visitor.Save("table-too-late");
  visitor.WaitFor("_RESULT_OWN_CARDS");
  visitor.Wait(1.2);
  visitor.Save("match-too-late");
}

void VisitTable(Tour& tour) {
  constexpr const char* kStrongDeck = R"({"deck": [103, 153, 183, 213, 233], "league": 1})";
  tour.FromHome("table/screens", SeeTable, kStrongDeck);
  tour.FromHome("table/late", SeeALateCard, R"({"set": {"diceSaverModeFinishTime": 2000000000}})");
  tour.FromHome("table/round", SeeRoundInStrips, kStrongDeck);
}

}  // namespace zolvek::app
