/*
 * Pictures the leagues, the survival mode, the daily gifts and the trophies. Things that open with
 * the menu are visited from the launch, so that the script itself taps _PLAY_NOW and sees them
 * come up; the others start from home. Two scripts go through a match: one leaves it to lose a
 * life, the other lets TablePlayer play it out.
 */
#include "app/visits/table_player.hpp"
#include "app/visits/tour.hpp"
#include "app/visits/visitor.hpp"

namespace zolvek::app {

// ---- leagues

static void SeeLeagues(Visitor& visitor) {
  visitor.Tap("league medal");
  visitor.Save("league-divisions");
  visitor.ScrollTo("_DIVISIONS_MASTERS");
  // The scroll brings the masters into view, and the drag goes on to the top of the list.
  visitor.Drag("league 2", {0, 500});
  visitor.Save("league-divisions-top");
  visitor.Tap("back");
  visitor.Tap("_HOME_RANKING");
  visitor.Save("league-ranking");
  visitor.Tap("_VOIR_TOP_CLASSEMENT");
  visitor.Save("league-masters");
}

// Makes a visit out of the thing to wait for and the name of the picture. The closure copies just
// the pointers and runs later, so pass string literals, not the text of a temporary string.
static Tour::Go SeeWhatOpensWithTheMenu(const char* thing, const char* picture) {
  return [=](Visitor& visitor) {
    visitor.Tap("_PLAY_NOW");
    visitor.WaitFor(thing);
    visitor.Save(picture);
  };
}

static void SeeSeasonsBox(Visitor& visitor) {
  // The visit is made and run at once, which leaves the box on the screen for the taps below.
  SeeWhatOpensWithTheMenu("league/move/box", "league-season-end")(visitor);
  visitor.Tap("league/move/box");
  visitor.WaitFor("_PRIZE_COLLECT");
  visitor.Save("league-season-loot");
  visitor.Tap("_PRIZE_COLLECT");
  visitor.Save("league-season-opened");
}

// ---- survival

static void SeeDraft(Visitor& visitor) {
  visitor.Tap("survival tab");
  visitor.Save("survival-begin");
  visitor.Tap("rules");
  visitor.Save("survival-rules");
  visitor.Tap("close");
  visitor.Tap("day 3/gift");
  visitor.Save("survival-booster");
  visitor.Tap("_BOOSTER_CONTENTS");
  visitor.Save("survival-booster-contents");
  visitor.PressBackKey();
  visitor.Tap("_SURVIVAL_START");
  visitor.Tap("offer 1/_CHOOSE");
  visitor.SaveStrip("survival-card-is-chosen", 0.9);
  visitor.Tap("offer 3/_CHOOSE");
  visitor.Wait(1);
  visitor.Save("survival-draft");
}

static void SeeLastLife(Visitor& visitor) {
  visitor.Tap("survival tab");
  visitor.Save("survival-run");
  visitor.Tap("_SURVIVAL_FIGHT");
  visitor.WaitUntil("the table", TablePlayer::Table);
  visitor.Wait(1);
  // Leaving the match counts as a loss. The state begins with 2 losses, so this is the third, and
  // the run ends with the summary and the locked page.
  visitor.PressBackKey();
  visitor.Tap("_OUI");
  visitor.WaitFor("lives");
  visitor.SaveStrip("survival-heart-breaks", 1.5);
  visitor.Save("survival-summary");
  visitor.Tap("_CONTINUE");
  visitor.Save("survival-locked");
}

static void SeeSeasonsBoosters(Visitor& visitor) {
  SeeWhatOpensWithTheMenu("_SURVIVAL_CLAIM", "survival-season-end")(visitor);
  visitor.Tap("_SURVIVAL_CLAIM");
  visitor.Tap("_OUI");
  visitor.WaitFor("shop/reveal/take");
  visitor.Save("survival-season-booster");
}

// ---- trophies

static void SeeTrophies(Visitor& visitor) {
  // The server must be told before the fight button is tapped, since that is what starts the
  // match.
  visitor.TellServer("rig", R"({"seed": 7, "foe_geared": 5})");
  visitor.Tap("_HOME_FIGHT");
  TablePlayer(visitor).PlayMatch();
  visitor.WaitFor("_TROPHIES_TITLE");
  visitor.Save("trophies");
}

void VisitModes(Tour& tour) {
  tour.FromHome("modes/leagues", SeeLeagues,
                R"({"name": "Ysaline", "level": 12, "points": 720, "cards": [261, 241, 231]})");
  tour.FromLaunch("modes/promotion", SeeWhatOpensWithTheMenu("league/move/league", "league-promotion"),
                  R"({"name": "Mirelle", "league": 8, "league_move": "up"})");
  tour.FromLaunch("modes/season-begins",
                  SeeWhatOpensWithTheMenu("league/move/league", "league-season-begins"),
                  R"({"name": "Mirelle", "league": 12, "league_move": "season"})");
  // The move is the same as in modes/season-begins, but with league 5 instead of 12, and here a
  // box is awaited.
  tour.FromLaunch("modes/season-end", SeeSeasonsBox,
                  R"({"name": "Mirelle", "league": 5, "league_move": "season"})");
  // Gift 3 and gift 5 below open under the same title; only the number in the state makes one an
  // ordinary day and the other a bonus day.
  tour.FromLaunch("modes/gift", SeeWhatOpensWithTheMenu("_DAILY_TITLE", "daily-gift"),
                  R"({"name": "Mirelle", "gift": 3})");
  tour.FromLaunch("modes/bonus-day", SeeWhatOpensWithTheMenu("_DAILY_TITLE", "daily-bonus"),
                  R"({"name": "Mirelle", "gift": 5})");
  tour.FromHome("modes/survival-draft", SeeDraft, R"({"level": 5})");
  tour.FromHome("modes/survival-run", SeeLastLife, R"({"level": 5, "survival": {"wins": 7, "losses": 2}})");
  tour.FromLaunch("modes/survival-end", SeeSeasonsBoosters,
                  R"({"name": "Mirelle", "level": 5, "survival_ended": 9})");
  // Five cards start at 499 of cumul_degats, and SeeTrophies counts on a single match to bring up
  // the trophies.
  tour.FromHome("modes/trophies", SeeTrophies, R"({"set": {"card_statistics": {
      "101": {"cumul_degats": 499}, "181": {"cumul_degats": 499}, "121": {"cumul_degats": 499},
      "131": {"cumul_degats": 499}, "151": {"cumul_degats": 499}}}})");
}

}  // namespace zolvek::app
