/*
 * Plays the client at random from a seed and checks the screen after each step. Walk repeats
 * TakeStep, which acts, rests for a while and then inspects what is shown. A finding leaves
 * Inspect as a runtime_error, which Walk catches and turns into a failure with the latest noted
 * steps. The actions share one Sight, which tells what can be reached, and one random generator.
 */
#include "support/wanderer.hpp"

#include "app/visits/inspection.hpp"
#include "app/visits/sight.hpp"
#include "app/visits/way_home.hpp"
#include "engine/controls/input_field.hpp"
#include "system/screens/controllers/base_ui_controller.hpp"

using namespace zolvek::app;
using engine::SceneObject;
using engine::Vector2;

// The count of steps is kept between walks, so the argument is a total: after Walk(40), Walk(60)
// takes 20 more. The try block spans the whole body, so findings on the home page are reported
// too.
testing::AssertionResult Wanderer::Walk(int steps) try {
  constexpr int kLongestStayOutside = 20;  // steps; most screens lie behind the log-in
  for (int outside = 0; _steps < steps; ++_steps) {
    outside = IsInGame() ? 0 : outside + 1;
    // Reached at the 21st step in a row outside the game, and at each one after it until he is in.
    if (outside > kLongestStayOutside) GoHome();
    TakeStep();
  }
  _client.server->faults.Stop();
  UseHomePage();
  return testing::AssertionSuccess();
} catch (const std::runtime_error& finding) {
  auto failure = testing::AssertionFailure() << finding.what() << "\nThe last steps of walk " << _seed << ":";
  for (const std::string& step : _lastSteps) failure << "\n  " << step;
  return failure;
}

void Wanderer::Note(const std::string& step) {
  constexpr size_t kKept = 25;
  _lastSteps.push_back(std::to_string(_steps) + " (" + std::to_string(engine::Now().realTime) + " s) " +
                       step);
  if (_lastSteps.size() > kKept) _lastSteps.pop_front();
}

// Gives references and not plain pointers, because a screen may be gone by the time that Inspect
// compares the lists.
static std::vector<engine::Ref<SceneObject>> OpenScreens() {
  std::vector<engine::Ref<SceneObject>> screens;
  for (auto* controller : engine::scenes::FindAll<zolvek::ui::controller::BaseUIController>())
    if (auto& view = controller->_baseCanvas;
        view && view->_canvasSceneObject && view->_canvasSceneObject->IsActive())
      screens.push_back(view->_canvasSceneObject);
  return screens;
}

void Wanderer::TakeStep() {
  constexpr double kSoonAfter = 0.6;
  Screens before = OpenScreens();
  bool hasActed = Act();
  double pause = hasActed ? Pause() : 1;
  Rest(pause);
  // Only screens that open within 0.6 s of an action count as his doing. After a pause of 2 or 21
  // s something else may have opened them.
  Inspect(before, hasActed && pause <= kSoonAfter);
}

// Without any time to rest, his next step comes before the server's answer.
void Wanderer::Rest(double seconds) {
  // No time means a single frame of length 0 and no waiting. Either way the action may have made
  // the game quit, and without the restart the next steps would have no running client.
  seconds > 0 ? _client.Wait(seconds) : _client.engine->Step(0);
  if (!_client.engine->IsQuitting()) return;
  Note("starts the game again");
  _client.Restart();
}

void Wanderer::GoHome() {
  Note("goes to the home page");
  Rest(0.5);  // he may just have said yes to quitting
  _client.GoHome();
}

double Wanderer::Pause() {
  constexpr double kPauses[] = {0, 0, 0.01, 0.05, 0.1, 0.3, 0.3, 0.3, 0.3, 0.3, 0.6, 2};
  constexpr double kLongEnoughForPings = 21;
  // One time in a hundred he waits 21 s. Else 5 of the 12 entries give 0.3 s, and 2 give no pause
  // at all.
  return Below(100) == 0 ? kLongEnoughForPings : kPauses[Below(std::size(kPauses))];
}

// ---- what he does

bool Wanderer::Act() {
  Sight sight;
  // Of 100 chances 10 go to the back key, 4 to a blind tap and 12 to a drag; the other 74 use a
  // control, and so does a drag that finds nothing to move. The result is false only when no
  // control can be reached either.
  int chance = Below(100);
  if (chance < 10) {
    Note("presses the back key");
    _client.hand.Press(engine::Key::Escape);
    return true;
  }
  if (chance < 14) {
    TapAnywhere();
    return true;
  }
  return (chance < 26 && DragSomething(sight)) || UseControl(sight);
}

void Wanderer::TapAnywhere() {
  Vector2 canvas = _client.engine->CanvasSize(), place{Between(0, canvas.x), Between(0, canvas.y)};
  // Looked up before the tap, which may change what lies there.
  SceneObject* tapped = engine::FindTapped(place);
  Note("taps on " + (tapped ? NameOf(tapped) : "nothing"));
  _client.hand.finger.Press(place);
  _client.hand.finger.Release(place);
}

// Covers input that fields tend to stumble over: nothing, blanks alone, a negative number, other
// scripts, markup with quotes and a backslash, and a line too long to fit.
static const char* const kThingsToType[] = {
    "",
    "a",
    "Corvin",
    "Mirelle",
    "sept-de-pique",
    "mirelle@lac.example",
    "12",
    "-1",
    "  ",
    "Жанна 龍 🎲",
    "<size=200><b>\"'&\\n",
    "Un nom beaucoup, beaucoup trop long pour tenir sur une seule ligne de cet écran"};

// Of a few that he can reach he takes the one that he has used least: so he gets around.
bool Wanderer::UseControl(const Sight& sight) {
  constexpr size_t kFew = 3;
  std::vector<SceneObject*> controls = sight.Controls(), reached;
  std::shuffle(controls.begin(), controls.end(), _random);
  for (SceneObject* control : controls)
    if (reached.size() < kFew && sight.PlaceToTap(control)) reached.push_back(control);
  if (reached.empty()) return false;

  // A control never used counts as 0, so with uses of 2, 0 and 1 the second is taken. Among equals
  // the first wins, which the shuffle has made random.
  SceneObject* control =
      std::ranges::min(reached, {}, [&](SceneObject* one) { return _timesUsed[NameOf(one)]; });
  ++_timesUsed[NameOf(control)];
  Note("taps " + NameOf(control));
  Vector2 place = *sight.PlaceToTap(control);
  _client.hand.finger.Press(place);
  _client.hand.finger.Release(place);

  if (auto* field = control->Get<engine::InputField>()) {
    std::string text = kThingsToType[Below(std::size(kThingsToType))];
    Note("types \"" + text + "\"");
    // Emptied first, so that the typed text doesn't join what stood there.
    field->SetText("");
    _client.engine->GetInput().Type(text);
    if (Below(3) == 0) _client.hand.Press(engine::Key::Enter);
  }
  return true;
}

bool Wanderer::DragSomething(const Sight& sight) {
  std::vector<SceneObject*> things = sight.Objects();
  std::erase_if(things, [](SceneObject* thing) { return !Sight::FollowsDrags(thing); });
  std::shuffle(things.begin(), things.end(), _random);
  for (SceneObject* thing : things)
    if (auto from = sight.PlaceToDrag(thing)) {
      Vector2 way{Between(-700, 700), Between(-900, 900)};
      Note("drags " + NameOf(thing) + " by " + std::to_string(int(way.x)) + ", " +
           std::to_string(int(-way.y)));
      _client.hand.finger.Press(*from);
      // Stops halfway for a short rest, so that the engine sees the finger move before it is
      // lifted.
      _client.hand.finger.Move(*from + way / 2);
      Rest(0.01);
      _client.hand.finger.Release(*from + way);
      return true;
    }
  return false;
}

// ---- what he finds

// Questions, waits and the tutorial are meant to lie over whatever opens.
static bool MayHideOthers(const std::string& scene) {
  return scene.starts_with("popup/") || scene.starts_with("tutorial/");
}

// Reports a newly opened screen only if it can't be seen and its cover lies within a screen that
// was open before. Two new screens over each other are no finding, nor is one under a popup.
static Findings ScreensOpenedOutOfSight(const Sight& sight,
                                        const std::vector<engine::Ref<SceneObject>>& opened,
                                        const std::vector<engine::Ref<SceneObject>>& older) {
  Findings findings;
  for (auto& screen : opened) {
    SceneObject* cover = screen && !sight.Sees(screen.get()) ? sight.CoverOf(screen.get()) : nullptr;
    if (!cover || MayHideOthers(engine::scenes::Path(cover->OwnScene()))) continue;
    if (std::ranges::any_of(older,
                            [&](auto& other) { return other && engine::IsWithin(cover, other.get()); }))
      findings.push_back(engine::scenes::Path(screen->OwnScene()) + " has opened under " +
                         engine::scenes::Path(cover->OwnScene()));
  }
  return findings;
}

// What is wrong only while things come and go is no finding.
void Wanderer::Inspect(const Screens& before, bool wasOwnDoing) {
  Screens opened = wasOwnDoing ? OpenScreens() : Screens();
  // What was open before the step is no news. Without his own doing the list is empty, and only
  // buttons, text keys and exceptions are checked.
  std::erase_if(opened, [&](auto& screen) { return std::ranges::count(before, screen) > 0; });
  auto look = [&] {
    Sight sight;
    Findings findings = ScreensOpenedOutOfSight(sight, opened, before);
    for (const Findings& more : {ButtonsThatLeadNowhere(sight), KeysShownRaw(sight)})
      findings.insert(findings.end(), more.begin(), more.end());
    return findings;
  };
  Findings findings = look();
  // Looks again a second later and keeps only what both looks found. Something that shows up in
  // the second look alone is left to a later step.
  if (!findings.empty()) {
    Rest(1);
    Findings later = look();
    std::erase_if(findings,
                  [&](const std::string& finding) { return std::ranges::count(later, finding) == 0; });
  }
  // Not subject to the second look: an exception counts even if the screen looks right again.
  for (const std::string& line : _client.exceptions.Take())
    findings.push_back("An exception was caught: " + line);
  if (findings.empty()) return;

  std::string all;
  for (const std::string& finding : findings) all += finding + "\n";
  throw std::runtime_error(all + _client.Story());
}

// A back key that asks nothing there is still held by a screen that has gone.
void Wanderer::UseHomePage() {
  Note("has a server that works again");
  Rest(6);  // a failure that no success follows shows by now
  GoHome();
  Note("presses the back key there");
  _client.PressBackKey();
  // The question must appear, which shows that the home page itself got the key; GoHome then
  // leaves it behind.
  _client.WaitUntil(
      "the question whether to quit", [&] { return _client.hand.Reads("_QUITTER_JEU"); }, 2);
  GoHome();
  UseControl(Sight());
  GoHome();
  Inspect({}, false);
}
