/*
 * Moves, scales and fades things on the table with short tweens run as routines. Fader and Drawer
 * keep their state between calls and start a tween from the current value, so a change of
 * direction halfway does not jump.
 */
#include "game/table/motions.hpp"

#include <algorithm>
#include <cmath>

#include "engine/ui/canvas_group.hpp"
#include "ui/animation/ease.hpp"

namespace zolvek::ui::fight {

using engine::CanvasGroup;
using engine::SceneObject;
using engine::Vector2;

static constexpr float kFadeSeconds = 0.18f, kDrawerWay = 472;

void FlyTo(engine::Component* card, SceneObject* goal, float seconds, float delay) {
  constexpr float kArc = 80;
  SceneObject* flying = card->Owner();
  Vector2 from = flying->Position(), fromSize = flying->Size();
  // Position and size are read above, before this puts the card into its goal and changes both.
  flying->StretchInto(goal);
  card->StopRoutines();
  card->StartRoutine(Tween(delay + seconds, [=](float whole) {
    // Holds the card back during the delay: with a delay of 0.2 and 0.4 seconds of flight, Eased
    // gets 0 when whole is 1/3 and 0.5 when it is 2/3.
    float part = Eased((whole * (delay + seconds) - delay) / seconds);
    SceneObject* slot = flying->Parent();
    Vector2 way = from - Vector2(slot->Position());
    // The arc is 0 at both ends and 80 halfway.
    flying->SetAnchoredPosition(way * (1 - part) + Vector2{0, 4 * part * (1 - part) * kArc});
    flying->SetSizeDelta((fromSize - slot->Size()) * (1 - part));
  }));
}

void SpringUp(engine::Component* thing, float fromScale) {
  thing->StartRoutine(Tween(0.28f, [=, curve = ease::Overshoot()](float part) {
    float scale = std::lerp(fromScale, 1.f, curve.Evaluate(part));
    thing->Owner()->SetLocalScale({scale, scale, 1});
  }));
}

void FadeAndDestroy(engine::Component* thing) {
  // What is not on view goes at once, as there is no fade to see.
  if (!thing->Owner()->IsActiveInTree()) return engine::Destroy(thing->Owner());
  auto* group = engine::Add<CanvasGroup>(thing);
  group->SetTakesTaps(false);
  group->StartRoutine(Tween(kFadeSeconds, [group](float part) {
    group->SetAlpha(1 - part);
    if (part == 1) engine::Destroy(group->Owner());
  }));
}

void Fader::Show(bool shown) {
  // Asking for the state already set leaves a running fade alone.
  if (std::exchange(_isShown, shown) == shown) return;
  auto* group = Get<CanvasGroup>();
  group->SetTakesTaps(shown);
  StopRoutines();
  StartRoutine(Tween(kFadeSeconds, [group, shown, from = group->Alpha()](float part) {
    group->SetAlpha(std::lerp(from, float(shown), part));
    group->Owner()->SetActive(shown || part < 1);
  }));
}

Fader* MakeFader(engine::Parent parent, const engine::Place& place, std::string_view name) {
  auto* group = engine::Make<CanvasGroup>(parent, place, name);
  group->SetAlpha(0);
  group->Owner()->SetActive(false);
  return engine::Add<Fader>(group);
}

SceneObject* Drawer::AddShelf(engine::Parent screen) {
  SceneObject* shelf = engine::Group(screen);
  shelf->SetAnchoredPosition({0, -kDrawerWay});
  _shelves.emplace_back(shelf);
  return shelf;
}

void Drawer::SetUp(bool isUp) {
  StopRoutines();
  StartRoutine(Tween(
      kSeconds, [this, isUp, from = _part](float part) { Show(std::lerp(from, float(isUp), Eased(part))); }));
}

void Drawer::Show(float part) {
  _part = part;
  _tray->SetActive(part > 0);
  // Part 0 puts the shelves 472 down, 0.5 puts them 236 down and 1 brings them to 0.
  for (auto& shelf : _shelves) shelf->SetAnchoredPosition({0, (part - 1) * kDrawerWay});
}

}  // namespace zolvek::ui::fight
