#include "support/wandering/wanderer.hpp"

#include "app/visits/inspection.hpp"
#include "app/visits/pupil.hpp"
#include "app/visits/sight.hpp"
#include "app/visits/table_player.hpp"
#include "app/visits/way_home.hpp"
#include "contracts/match/i_game_service.hpp"
#include "contracts/match/i_matchmaking_service.hpp"
#include "contracts/modes/i_survival_service.hpp"
#include "engine/controls/input_field.hpp"
#include "engine/ui/graphic.hpp"
#include "support/holdings.hpp"
#include "support/slow_phone.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/screens/controllers/base_ui_controller.hpp"
#include "system/screens/frames/screen_frame.hpp"

using namespace zolvek::app;
using engine::SceneObject;
using engine::Vector2;
using zolvek::ui::controller::BaseUIController;

testing::AssertionResult Wanderer::Walk(int steps) try {
  constexpr int kLongestStayOutside = 20;  // steps; most screens lie behind the log-in
  constexpr int kLongestOuting = 40;       // steps; a restart would hide what has gone wrong
  SlowPhone phone;
  engine::Finally leave([this] {
    _client.engine->_draw = nullptr;
    engine::DateTime::UseDeviceClock();
  });
  for (int outside = 0; diary.steps < steps; ++diary.steps) {
    OpenEyes();
    MakeWeather();
    outside = IsInGame() ? 0 : outside + 1;
    if (outside > kLongestStayOutside || ((diary.steps + 1) % kLongestOuting == 0 && !_isAtTable)) ComeHome();
    TakeStep();
  }
  ComeHome();
  UseHomePage();
  return testing::AssertionSuccess();
} catch (const std::runtime_error& finding) {
  auto failure = testing::AssertionFailure() << finding.what() << "\nThe last steps of walk " << _seed << ":";
  for (const std::string& step : _lastSteps) failure << "\n  " << step;
  return failure;
}

void Wanderer::Note(const std::string& step) {
  constexpr size_t kKept = 80;
  _lastSteps.push_back(std::to_string(diary.steps) + " (" + std::to_string(engine::Now().realTime) + " s) " +
                       step);
  if (_lastSteps.size() > kKept) _lastSteps.pop_front();
}

static SceneObject* OpenCanvasOf(const BaseUIController* screen) {
  SceneObject* canvas = screen->_baseCanvas ? screen->_baseCanvas->_canvasSceneObject.get() : nullptr;
  if (!canvas || !canvas->IsActive()) return nullptr;
  auto* frame = canvas->Get<zolvek::ui::ScreenFrame>();
  return frame && !frame->IsOpen() ? nullptr : canvas;  // it may be fading away
}

static std::vector<engine::Ref<SceneObject>> OpenScreens() {
  std::vector<engine::Ref<SceneObject>> screens;
  for (auto* controller : engine::scenes::FindAll<BaseUIController>())
    if (SceneObject* canvas = OpenCanvasOf(controller)) screens.push_back(canvas);
  return screens;
}

static bool IsLoadingAContext() {
  if (!zolvek::system::DependencyInjectorSingleton::Instance()) return true;
  return zolvek::system::Get<zolvek::system::scene::ISceneSwitcherSystem>()->IsLoadingANewContext();
}

void Wanderer::TakeStep() {
  constexpr double kSoonAfter = 0.6;
  if (_weather != Weather::Still && Below(50) == 0) Meet(HarmlessSurprises());
  if (_weather >= Weather::Foul && Below(50) == 0) Meet(Breakdowns());
  while (Below(6) > 0 && PlayAsIntended()) MakeWeather();
  Screens before = OpenScreens();
  // A context's screens are open until they are built; a server's answer may open what was asked for before.
  bool wasWaiting = IsLoadingAContext() || _client.engine->WaitsForOutside();
  bool hasActed = Act();
  double pause = hasActed ? Pause() : 1;
  Rest(pause);
  Inspect(before, hasActed && !wasWaiting && pause <= kSoonAfter);
}

// Without any time to rest, the next step comes before the server's answer.
void Wanderer::Rest(double seconds) {
  if (seconds > 0)
    _client.Wait(seconds);
  else
    _client.engine->Step(0);
  if (!_client.engine->IsQuitting()) return;
  Note("starts the game again");
  _client.Restart();
}

void Wanderer::GoHome() {
  Note("goes to the home page");
  Rest(0.5);  // there may just have been a yes to quitting
  _client.GoHome();
}

// However bad the weather was: ten seconds after it the client shows what the server has.
void Wanderer::ComeHome() {
  constexpr double kCalm = 10;
  GoHome();
  _client.server->faults.Stop();
  ++_outing;
  if (_weather == Weather::Still) return;
  Note("has a server that works again");
  Rest(kCalm);
  GoHome();
  SetClock();
  ++diary.comparisons;
  Report(DifferencesThatLast());
}

// What waits for the player opens as they get home, and the server has given it a moment before they see it.
Findings Wanderer::DifferencesThatLast() {
  constexpr int kLooks = 3;
  Findings differences = DifferencesFromServer(*_client.server);
  for (int look = 1; look < kLooks && !differences.empty(); ++look) {
    Rest(1);
    GoHome();
    differences = DifferencesFromServer(*_client.server);
  }
  return differences;
}

double Wanderer::Pause() {
  constexpr double kPauses[] = {0, 0, 0.01, 0.05, 0.1, 0.3, 0.3, 0.3, 0.3, 0.3, 0.6, 2};
  constexpr double kLongEnoughForPings = 21;
  return Below(100) == 0 ? kLongEnoughForPings : kPauses[Below(std::size(kPauses))];
}

// ---- what befalls the wanderer

// Each outing has its own. What is lost among many failures may come back with the next one; what is lost
// alone does not.
struct Mishap {
  server::Fault fault;  // None: any
  double part;          // of all calls
};
static constexpr size_t kHarmless = 2;
static constexpr Mishap kMishaps[] = {{server::Fault::Late, 0.3},       {server::Fault::LateAnswer, 0.3},
                                      {server::Fault::None, 0.3},       {server::Fault::Cut, 0.05},
                                      {server::Fault::HangUp, 0.1},     {server::Fault::Refuse, 0.2},
                                      {server::Fault::LoseSession, 0.1}};

void Wanderer::MakeWeather() {
  if (_weather == Weather::Still) return;
  bool isFair = _weather == Weather::Fair || (_weather == Weather::FoulInMenus && _isAtTable);
  auto& [fault, part] = kMishaps[size_t(_outing) % (isFair ? kHarmless : std::size(kMishaps))];
  _client.server->faults.AtRandom(part, _random(), fault);
  SetClock();
}

// The phone's clock keeps up with the server's.
void Wanderer::SetClock() {
  _client.server->Do([](server::World& world) {
    engine::DateTime::SetUtcNow(engine::DateTime::FromUnixSeconds(double(world.Now())));
  });
}

void Wanderer::Meet(std::span<const Surprise> surprises) {
  const Surprise& surprise = surprises[Below(surprises.size())];
  Note(surprise.story);
  surprise.happen(_client);
  OpenEyes();
  if (!surprise.pass) return;
  Rest(5);
  Inspect({}, false);
  surprise.pass(_client);
  OpenEyes();
}

// ---- what the wanderer does

// Taps at random would bring no match and no lesson to its end.
bool Wanderer::PlayAsIntended() {
  if (_client.engine->IsQuitting()) Rest(0);  // a yes to quitting takes a moment
  if (!IsInGame()) return false;
  if (!Pupil::Speech().empty()) {
    Note("obeys " + Pupil::Speech());
    Pupil(_client).Obey();
    return true;
  }
  if (zolvek::system::Get<AshvarKradel::Game::IMatchmakingService>()->IsSearching()) {
    Note("waits for an opponent");
    Rest(4);
    return _isAtTable;
  }
  if (!TablePlayer::Table() || _client.TapIfThere("_NON")) return false;
  if (Below(20) == 0) GreetAtTable(_client);
  Note("plays on");
  TablePlayer player(_client);
  player.card = Below(5);
  player.rerolls = Below(3);
  player.PlayUntil("a while", [this, end = engine::Now().realTime + Between(0.5, 5)] {
    return engine::Now().realTime >= end || !TablePlayer::Table() || !Pupil::Speech().empty() ||
           _client.engine->IsQuitting();
  });
  return true;
}

bool Wanderer::Act() {
  Sight sight;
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
  SceneObject* tapped = engine::FindTapped(place);
  Note("taps on " + (tapped ? NameOf(tapped) : "nothing"));
  _client.hand.finger.Press(place);
  _client.hand.finger.Release(place);
}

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

// The rows of a list are of one kind.
static std::string KindOf(const SceneObject* control) {
  std::string name = NameOf(control);
  if (name.find("(without a name") == name.npos)
    std::erase_if(name, [](char c) { return std::isdigit(uint8_t(c)); });
  return name;
}

static bool LeadsAway(std::string_view kind, const SceneObject* control) {
  bool isDim = control->Size().y >= engine::kCanvasHeight;
  return isDim || kind.starts_with("menu/footer/") || kind.starts_with("menu/header/") ||
         kind.ends_with("/back") || kind.ends_with("/close");
}

// Each walk has a corner of the game that it likes to come back to: words in the names of its controls.
static bool IsFavourite(std::string_view kind, int seed) {
  static const std::vector<std::string_view> kCorners[] = {
      {"clan"},
      {"cards tab", "collection/"},
      {"shop"},
      {"survival"},
      {"_HOME_FRIENDS", "social/"},
      {"_HOME_SETTINGS", "menu/options", "menu/settings", "menu/form", "menu/account"},
      {"_HOME_FIGHT", "match/result", "shop/chest", "shop/keys"},
      {},
      {},
      {},
      {}};
  return std::ranges::any_of(kCorners[seed % std::size(kCorners)],
                             [&](auto word) { return kind.find(word) != kind.npos; });
}

// The less a kind of control was used, the sooner it tempts: so the walk gets deep into each screen.
bool Wanderer::UseControl(const Sight& sight) {
  std::map<std::string, std::vector<SceneObject*>> kinds;
  for (SceneObject* control : sight.Controls()) kinds[KindOf(control)].push_back(control);
  std::multimap<float, std::string> byTemptation;
  for (auto& [kind, controls] : kinds) {
    float weariness = float(1 + _timesUsed[kind]) * (LeadsAway(kind, controls[0]) ? 2 : 1);
    if (IsFavourite(kind, _seed)) weariness /= 6;
    byTemptation.emplace(-std::log(Between(0.001f, 1)) * weariness * std::sqrt(weariness), kind);
  }
  for (auto& [order, kind] : byTemptation) {
    std::ranges::shuffle(kinds[kind], _random);
    for (SceneObject* control : kinds[kind])
      if (auto place = sight.PlaceToTap(control)) {
        ++_timesUsed[kind];
        Note("taps " + NameOf(control));
        _client.hand.finger.Press(*place);
        _client.hand.finger.Release(*place);
        TypeInto(control);
        return true;
      }
  }
  return false;
}

void Wanderer::TypeInto(SceneObject* control) {
  auto* field = control->Get<engine::InputField>();
  if (!field) return;
  std::string text = kThingsToType[Below(std::size(kThingsToType))];
  Note("types \"" + text + "\"");
  field->SetText("");
  _client.engine->GetInput().Type(text);
  if (Below(3) == 0) _client.hand.Press(engine::Key::Enter);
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
      _client.hand.finger.Move(*from + way / 2);
      Rest(0.01);
      _client.hand.finger.Release(*from + way);
      return true;
    }
  return false;
}

// ---- what the wanderer sees

static bool HoldsGraphic(const SceneObject* object, bool hiddenToo) {
  if (!hiddenToo && !object->IsActiveInTree()) return false;
  return object->Get<engine::Graphic>() ||
         std::ranges::any_of(object->Children(), [&](auto* child) { return HoldsGraphic(child, hiddenToo); });
}

// One that has nothing to show is open while it is loaded.
static bool IsOpen(const SceneObject* root) {
  return root->IsActiveInTree() && (HoldsGraphic(root, false) || !HoldsGraphic(root, true) ||
                                    std::ranges::any_of(root->GetAll<BaseUIController>(),
                                                        [](auto* screen) { return OpenCanvasOf(screen); }));
}

// A restart brings another engine.
void Wanderer::OpenEyes() {
  _client.engine->_draw = [this] { Watch(); };
}

void Wanderer::Watch() {
  for (auto& scene : _client.engine->Scenes())
    if (!diary.scenes.contains(scene->path) && scene->root && IsOpen(scene->root.get()))
      diary.scenes.insert(scene->path);

  bool wasAtTable = std::exchange(_isAtTable, IsInGame() && TablePlayer::Table());
  if (_isAtTable && !wasAtTable) ++diary.matches, _hasSeenEnd = false;
  if (_isAtTable && zolvek::system::Get<AshvarKradel::Game::IGameService>()->IsResultQueued())
    diary.wholeMatches += !std::exchange(_hasSeenEnd, true);
}

// ---- what the wanderer finds

// Questions, waits and the tutorial are meant to lie over whatever opens. A challenge's notice and the daily
// gift come unasked.
static bool MayHide(const std::string& cover, const std::string& scene) {
  if (cover == "league/move" && scene.starts_with("menu/")) return true;  // the menu's start goes on beneath
  if (scene == "menu/survival" &&
      zolvek::system::Get<AshvarKradel::Survival::ISurvivalService>()->PendingSeasonRewards())
    return true;  // the menu's start turns to it unasked
  return cover.starts_with("popup/") || cover.starts_with("tutorial/") || scene == "social/notice" ||
         scene == "modes/daily";
}

static auto IsOf(std::string_view scenes) {
  return [scenes](const engine::Ref<SceneObject>& screen) {
    return screen && engine::scenes::Path(screen->OwnScene()).starts_with(scenes);
  };
}

static Findings ScreensOpenedOutOfSight(const Sight& sight,
                                        const std::vector<engine::Ref<SceneObject>>& opened,
                                        const std::vector<engine::Ref<SceneObject>>& older) {
  Findings findings;
  for (auto& screen : opened) {
    SceneObject* cover = screen && !sight.Sees(screen.get()) ? sight.CoverOf(screen.get()) : nullptr;
    if (!cover) continue;
    std::string upper = engine::scenes::Path(cover->OwnScene()),
                lower = engine::scenes::Path(screen->OwnScene());
    if (MayHide(upper, lower)) continue;
    if (std::ranges::any_of(older,
                            [&](auto& other) { return other && engine::IsWithin(cover, other.get()); }))
      findings.push_back(lower + " has opened under " + upper);
  }
  return findings;
}

// What is wrong only while things come and go is no finding.
void Wanderer::Inspect(const Screens& before, bool wasOwnDoing) {
  Screens opened = wasOwnDoing ? OpenScreens() : Screens();
  std::erase_if(opened, [&](auto& screen) { return std::ranges::count(before, screen) > 0; });
  // After a reveal the menu comes back with its tab's pages, under whatever was open over it.
  if (std::ranges::any_of(before, IsOf("shop/reveal")))
    for (const char* scenes : {"menu/", "clan/"}) std::erase_if(opened, IsOf(scenes));
  auto look = [&] {
    Sight sight;
    Findings findings = ScreensOpenedOutOfSight(sight, opened, before);
    for (const Findings& more : {ButtonsThatLeadNowhere(sight), KeysShownRaw(sight)})
      findings.insert(findings.end(), more.begin(), more.end());
    return findings;
  };
  Findings findings = look();
  if (!findings.empty()) {
    Rest(1);
    Findings later = look();
    std::erase_if(findings,
                  [&](const std::string& finding) { return std::ranges::count(later, finding) == 0; });
  }
  for (const std::string& line : _client.exceptions.Take())
    findings.push_back("An exception was caught: " + line);
  Report(findings);
}

void Wanderer::Report(const Findings& findings) {
  if (findings.empty()) return;
  std::string all;
  for (const std::string& finding : findings) all += finding + "\n";
  throw std::runtime_error(all + _client.Story());
}

// A back key that asks nothing there is still held by a screen that has gone.
void Wanderer::UseHomePage() {
  Note("presses the back key there");
  _client.PressBackKey();
  _client.WaitUntil(
      "the question whether to quit", [&] { return _client.hand.Reads("_QUITTER_JEU"); }, 2);
  GoHome();
  UseControl(Sight());
  GoHome();
  Inspect({}, false);
}
