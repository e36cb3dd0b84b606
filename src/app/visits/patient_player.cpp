#include "app/visits/patient_player.hpp"

#include <chrono>
#include <stdexcept>
#include <thread>

#include "app/visits/inspection.hpp"
#include "app/visits/sight.hpp"
#include "app/visits/way_home.hpp"
#include "engine/controls/scroll_view.hpp"
#include "engine/object/engine.hpp"

namespace zolvek::app {

using engine::Now;
using engine::Vector2;

// ---- waiting

// No frame comes after the one in which the player has quit.
static bool HasQuit() {
  return engine::Engine::Current().IsQuitting();
}

// A look costs more than a frame.
bool PatientPlayer::ComesTrue(const Condition& isSo, double patience) {
  constexpr int kFramesBetweenLooks = 4;
  double end = Now().realTime + patience;
  long first = Now().frame;
  bool isTrue = false;
  TurnUntil([&] {
    if ((Now().frame - first) % kFramesBetweenLooks == 0) isTrue = isSo();
    return isTrue || Now().realTime > end || HasQuit();
  });
  return isTrue;
}

void PatientPlayer::WaitUntil(std::string_view what, const Condition& isSo, double patience) {
  if (!ComesTrue(isSo, patience))
    throw std::runtime_error("waited in vain for " + std::string(what) + Story());
}

void PatientPlayer::WaitFor(std::string_view thing) {
  WaitUntil(thing, [&] { return hand.Sees(thing); });
}

void PatientPlayer::WaitToTap(std::string_view control) {
  WaitUntil("a tap on " + std::string(control), [&] { return hand.CanTap(control); });
}

void PatientPlayer::Wait(double seconds) {
  double end = Now().realTime + seconds;
  if (!TurnUntil([&] { return Now().realTime >= end || HasQuit(); }))
    throw std::runtime_error("a server is waited for without end" + Story());
}

void PatientPlayer::WaitImpatiently(double seconds) {
  for (double end = Now().realTime + seconds; Now().realTime < end && !HasQuit();) {
    std::this_thread::sleep_for(std::chrono::microseconds(200));
    TurnFrame();
  }
}

void PatientPlayer::TurnFrame() {
  engine::Engine::Current().Step(kFrame);
}

std::string PatientPlayer::Story() const {
  return "\n" + DescribeScreen();
}

// ---- taps and keys

void PatientPlayer::Tap(std::string_view control) {
  if (TapIfThere(control)) return;
  WaitToTap(control);
  hand.Tap(control);
}

bool PatientPlayer::TapIfThere(std::string_view control) {
  if (!hand.CanTap(control)) return false;
  hand.Tap(control);
  return true;
}

void PatientPlayer::Write(std::string_view field, const std::string& text) {
  WaitToTap(field);
  hand.Write(field, text);
}

void PatientPlayer::Slide(std::string_view slider, float part) {
  WaitToTap(slider);
  hand.Slide(slider, part);
}

void PatientPlayer::PressBackKey() {
  hand.Press(engine::Key::Escape);
  Wait(0.3);
}

// ---- a finger that moves

void PatientPlayer::MoveFinger(Vector2 from, Vector2 to, double rest) {
  constexpr int kMoves = 6;
  hand.finger.Press(from);
  for (int move = 1; move <= kMoves; ++move) {
    hand.finger.Move(from + (to - from) * (float(move) / kMoves));
    Wait(0.01);
  }
  Wait(rest);
  hand.finger.Release(to);
}

void PatientPlayer::Drag(std::string_view thing, Vector2 way) {
  constexpr double kFingerRests = 0.4;
  Pull(thing, way, kFingerRests);
}

void PatientPlayer::Swipe(std::string_view thing, Vector2 way) {
  Pull(thing, way, 0);
}

void PatientPlayer::Pull(std::string_view thing, Vector2 way, double rest) {
  WaitUntil("a drag of " + std::string(thing), [&] { return hand.CanDrag(thing); });
  Vector2 from = hand.PlaceToDrag(thing);
  MoveFinger(from, from + Vector2{way.x, -way.y}, rest);
}

// Half a page toward the list's end (1) or its start (-1), and never beyond it.
static Vector2 NextPull(const engine::ScrollView& list, float direction) {
  Vector2 page = list._viewport->Size(), hidden = list._content->Size() - page,
          at = list.NormalizedPosition();
  auto along = [&](float size, float all, float passed) {
    return direction * std::clamp(all * (direction > 0 ? 1 - passed : passed), 0.f, size / 2);
  };
  return list._vertical ? Vector2{0, along(page.y, hidden.y, 1 - at.y)}
                        : Vector2{-along(page.x, hidden.x, at.x), 0};
}

bool PatientPlayer::PageThrough(engine::ScrollView* view, float direction, std::string_view thing) {
  constexpr float kShortestPull = 20;  // less would be a tap
  constexpr int kMostPages = 500;
  engine::Ref<engine::ScrollView> list = view;
  for (int page = 0; list && page < kMostPages && !hand.Sees(thing); ++page) {
    Vector2 pull = NextPull(*list, direction);
    auto from = Sight().PlaceToDrag(list->Owner());
    if (!from || pull.Length() < kShortestPull) break;
    hand.finger.Press(*from);
    hand.finger.Release(*from + pull);
    Wait(0.04);
  }
  return hand.Sees(thing);
}

static std::vector<engine::Ref<engine::ScrollView>> ListsWithinReach() {
  Sight sight;
  std::vector<engine::Ref<engine::ScrollView>> lists;
  for (engine::ScrollView* list : sight.Lists())
    if (sight.PlaceToDrag(list->Owner())) lists.push_back(list);
  return lists;
}

// The list may not have come yet, or still be empty.
void PatientPlayer::ScrollTo(std::string_view thing) {
  constexpr int kTries = 3;
  for (int tried = 0; tried < kTries; ++tried) {
    if (hand.Sees(thing)) return;
    for (auto& list : ListsWithinReach())
      if (PageThrough(list.get(), 1, thing) || PageThrough(list.get(), -1, thing)) return;
    Wait(0.5);
  }
  throw std::runtime_error("scrolled in vain to " + std::string(thing) + Story());
}

// ---- the way home

bool PatientPlayer::IsAtHome() const {
  return IsHomePageFree();
}

void PatientPlayer::GoHome(Way way) {
  if (!WayHome(*this, way).Follow()) throw std::runtime_error("found no way to the home page" + Story());
}

void PatientPlayer::FillInRegistration() {
  Write("_FIELD_NICKNAME", kNickname);
  Write("_FIELD_PASSWORD", kPassword);
  Write("_FIELD_MAIL", kMail);
  Tap("_ACCEPT_TERMS");
}

}  // namespace zolvek::app
