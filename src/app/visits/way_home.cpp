#include "app/visits/way_home.hpp"

#include <algorithm>

#include "app/visits/pupil.hpp"
#include "app/visits/sight.hpp"
#include "app/visits/table_player.hpp"
#include "contracts/menu/scenes.hpp"
#include "engine/object/engine.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"

namespace zolvek::app {

using engine::SceneObject;
using Way = PatientPlayer::Way;

const std::string& HomePagePath() {
  return controller::HomePageScene().ScenePath();
}

bool IsHomePageFree() {
  if (!engine::scenes::IsLoaded(HomePagePath())) return false;
  Sight sight;
  return std::ranges::any_of(sight.Controls(), [&](SceneObject* control) {
    return engine::scenes::Path(control->OwnScene()) == HomePagePath() && sight.PlaceToTap(control);
  });
}

static bool IsInContext(const system::scene::ContextScenes& context) {
  if (!system::DependencyInjectorSingleton::Instance()) return false;
  return system::Get<system::scene::ISceneSwitcherSystem>()->GetCurrentContextScenes() == &context;
}

bool IsInGame() {
  return IsInContext(system::scene::MainMenuContext()) || IsInContext(system::scene::FightContext());
}

// What opens with the menu comes a moment after the home page, so it takes two looks.
bool WayHome::Follow() {
  constexpr double kSecondsBetweenLooks = 0.25, kPatience = 600;
  constexpr int kLooksBeforeTrying = 3;
  int looksAtHome = 0, idleLooks = 0;
  for (double end = engine::Now().realTime + kPatience; engine::Now().realTime < end;) {
    if (engine::Engine::Current().IsQuitting()) break;
    looksAtHome = IsHomePageFree() ? looksAtHome + 1 : 0;
    if (looksAtHome == 2) return true;
    idleLooks = looksAtHome > 0 || AnswerWhatIsAsked() ? 0 : idleLooks + 1;
    if (idleLooks >= kLooksBeforeTrying) {
      FeelTheWay();
      idleLooks = 0;
    }
    _player.Wait(kSecondsBetweenLooks);
  }
  return false;
}

// No is the answer to all questions but one: whether to leave a match.
bool WayHome::AnswerWhatIsAsked() {
  if (Sight().Controls().empty()) return false;
  if (_player.TapIfThere(IsInContext(system::scene::FightContext()) ? "_OUI" : "_NON")) return true;
  bool isTold = _player.hand.CanTap("_BTN_OK") || _player.hand.CanTap("_OK");  // this lies over any lesson
  if (!isTold && FollowLesson()) return true;
  if (_player.hand.Reads("_HERO_NAME_TITLE")) NameHero();
  for (const char* obvious : {"_BTN_RETRY", "_BTN_OK", "_OK", "_CONTINUE", "_CONTINUER", "shop/reveal/take",
                              "_PRIZE_COLLECT", "_TUTORIAL_NEXT", "close", "back", "fight tab"})
    if (_player.TapIfThere(obvious)) return true;
  if (_player.TapIfThere("_MELANGER") || _player.TapIfThere("shop/chest/box 1")) return true;
  if (!_player.hand.CanTap("_PLAY_NOW")) return false;
  LogIn();
  return true;
}

// A match of the tutorial comes again until it has been played.
bool WayHome::FollowLesson() {
  if (!IsInGame()) return false;
  if (!Pupil::Speech().empty()) {
    _isPupil = true;
    Pupil(_player).Obey();
    return true;
  }
  if (!_isPupil || !TablePlayer::Table()) return false;
  if (_player.TapIfThere("fight/emote menu/around")) return true;
  if (!_player.hand.CanTap("_FIGHT_SEND") && _player.TapIfThere("fight/card/close")) return true;
  TablePlayer(_player).PlayUntil("the next speech", [end = engine::Now().realTime + 2] {
    return engine::Now().realTime >= end || !Pupil::Speech().empty();
  });
  return true;
}

void WayHome::LogIn() {
  if (_way == Way::Nickname) return LogInByNickname();
  _player.hand.Tap(_way == Way::Guest ? "_PLAY_NOW" : _way == Way::GooglePlay ? "_GOOGLE_PLAY" : "_FACEBOOK");
}

// The account may be there already, so both are tried by turns.
void WayHome::LogInByNickname() {
  if (_nicknameLogIns++ % 2 == 0) {
    _player.Tap("_CREATE_ACCOUNT");
    _player.FillInRegistration();
    _player.Tap("_REGISTER");
  } else {
    _player.Tap("_HAVE_ACCOUNT");
    _player.Write("_FIELD_NICKNAME_OR_MAIL", PatientPlayer::kNickname);
    _player.Write("_FIELD_PASSWORD", PatientPlayer::kPassword);
    _player.Tap("_LOG_IN");
  }
}

// The name that stands there may be one that the server refuses.
void WayHome::NameHero() {
  if (_heroNames++ > 0 && _player.hand.CanTap("_FIELD_NICKNAME"))
    _player.hand.Write("_FIELD_NICKNAME", "Corvin" + std::to_string(_heroNames));
}

void WayHome::FeelTheWay() {
  if (!IsInGame()) return;
  Sight sight;
  std::vector<SceneObject*> controls = sight.Controls();
  std::erase_if(controls, [&](SceneObject* control) { return !sight.PlaceToTap(control); });
  if (controls.empty()) return;
  if (std::exchange(_beforeBackKey, controls) != controls) return _player.hand.Press(engine::Key::Escape);

  std::erase_if(controls, [](SceneObject* control) {  // it lies over a stage, and leads no further
    return engine::scenes::Path(control->OwnScene()) == controller::HeaderScene().ScenePath();
  });
  if (controls.empty()) return;
  engine::SceneHandle topmost = controls.back()->OwnScene();
  std::erase_if(controls, [&](SceneObject* control) { return control->OwnScene() != topmost; });
  engine::Vector2 place = *sight.PlaceToTap(controls[controls.size() - 1 - _blindTaps++ % controls.size()]);
  _player.hand.finger.Press(place);
  _player.hand.finger.Release(place);
  _beforeBackKey.clear();
}

}  // namespace zolvek::app
