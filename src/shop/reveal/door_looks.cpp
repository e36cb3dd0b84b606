/*
 * Draws the reveal's doors, the star behind them and the light that breaks through their seam. The
 * look functions keep no state and paint into the rectangle they are given. DoorLight keeps a
 * clock: Gather starts it when the doors have shut, BreakOut marks the moment they begin to open,
 * and OnDraw works out the whole picture from those times. Doors and light share kMedalRise and
 * kMedalRadius, so the light stays on the medal.
 */
#include "shop/reveal/door_looks.hpp"

#include <cmath>

#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/sprites/strokes.hpp"
#include "skin/symbols.hpp"

namespace zolvek::ui::popupCardKeep {

using namespace palette;
using namespace strokes;
using engine::Rect;

static constexpr Color kDoorGold = Rgb(0xFFD873), kDoorGlare = Rgb(0xFFFBEA);
static constexpr float kMedalRadius = 190, kMedalRise = 140;  // above the middle, where the prize will be

static void DrawDoorPanel(Painter& painter, Rect r) {
  painter.Box(r, 36, kShadow.WithAlpha(0.3f), kShadow.WithAlpha(0.12f));
  painter.Outline(r, 36, 5, kBrassLow, kBrassDark);
  painter.Outline({r.x + 18, r.y + 18, r.width - 36, r.height - 36}, 22, 2, kBrassLow.WithAlpha(0.4f),
                  kBrassLow.WithAlpha(0.2f));
  painter.Icon(symbol::Star, r.Center(), 72, kBrassLow.WithAlpha(0.55f), kBrassDark.WithAlpha(0.55f));
}

void DrawDoorMedal(Painter& painter, Vector2 center) {
  painter.Glow(center + Vector2{0, 14}, kMedalRadius * 1.6f, kShadow.WithAlpha(0.9f));
  painter.Disc(center, kMedalRadius, kBrass, kBrassDark);
  // Sixteen studs at steps of 22.5 degrees make the full circle. The half step puts the first at
  // 11.25 degrees, so none lies on the seam.
  for (int i = 0; i < 16; ++i)
    painter.Disc(center + Toward(22.5f * (float(i) + 0.5f), kMedalRadius - 18), 6, kBrassDeepest, kBrassDark);
  painter.Disc(center, kMedalRadius - 36, Rgb(0x2F757B), Rgb(0x0C2C32));
  painter.Ring(center, kMedalRadius - 36, 6, kBlack.WithAlpha(0.45f), kWhite.WithAlpha(0.3f));
  painter.Icon(symbol::Star, center, 210, kBrass, kBrassLow);
}

// Both doors are drawn whole, around their seam, and cut to the one that is meant.
static void DrawDoor(Painter& painter, Rect door, float seam) {
  // The seam is the door's inner edge: its full width for the left door, 0 for the right. All but
  // the shadow and the clip is placed from 0, so the door's rectangle is expected to start at the
  // origin.
  constexpr float kEdge = 24, kInset = 56;
  painter.Shadow(door, 0, 36, kShadow.WithAlpha(0.6f));
  engine::Clip before = painter.clip;
  painter.ClipTo(door);
  {
    // Moves the double page so that its middle falls on the seam. For a door 540 wide it starts at
    // 0 on the left door and at -540 on the right, and the pattern runs on across both.
    Pose both(painter, {seam - door.width, 0});
    look::FeltPage(painter, {0, 0, 2 * door.width, door.height}, engine::State::Up);
  }
  float middle = door.height / 2 - kMedalRise, below = middle + 250;
  // The brass edge takes 24 on the seam's side, and the panel keeps 56 from it and from the outer
  // side. At a width of 540 the panel covers 56 to 460 on the left door and 80 to 484 on the
  // right.
  float left = seam > 0 ? kInset : kEdge + kInset, width = door.width - kEdge - 2 * kInset;
  DrawDoorPanel(painter, {left, 80, width, middle - 330});
  DrawDoorPanel(painter, {left, below, width, door.height - below - 80});
  painter.Fill({0, middle - 22, door.width, 44}, kBrass, kBrass, kBrassDark, kBrassDark);
  painter.Fill({seam - kEdge, 0, kEdge, door.height}, kBrass, kBrassDark, kBrassLow, kBrassDeepest);
  painter.Fill({seam, 0, kEdge, door.height}, kBrassDark, kBrass, kBrassDeepest, kBrassLow);
  DrawDoorMedal(painter, {seam, middle});
  // The clip is put back by hand, or whatever is drawn next would be cut to this door.
  painter.clip = before;
}

void LeftDoor(Painter& painter, Rect r, engine::State) {
  DrawDoor(painter, r, r.width);
}

void RightDoor(Painter& painter, Rect r, engine::State) {
  DrawDoor(painter, r, 0);
}

void RisingStar(Painter& painter, Rect r, engine::State) {
  float radius = r.width / 2;
  painter.Glow(r.Center(), radius * 2.6f, kDoorGold);
  scenery::DrawRays(painter, r.Center(), 20, radius * 1.8f, 18, -0.3f, kDoorGlare.Faded(0.7f));
  painter.Glow(r.Center(), radius * 1.5f, kDoorGold);
  painter.Glow(r.Center(), radius * 0.8f, kDoorGlare);
  Twinkle(painter, r.Center(), r.width, kWhite);
}

void Glare(Painter& painter, Rect r, engine::State) {
  painter.Glow(r.Center(), r.width / 2, kDoorGold);
  for (float part : {0.42f, 0.3f, 0.2f}) painter.Glow(r.Center(), r.width * part, kDoorGlare);
}

// ---- the light

DoorLight::DoorLight() {
  _takesTaps = false;
  StartDisabled();
}

void DoorLight::Gather() {
  _time = 0;
  // Without this, the light would still count from the last opening.
  _breaksAt.reset();
  SetEnabled(true);
}

void DoorLight::BreakOut(float seconds) {
  // Kept on the light's own clock. The seconds must be those of the doors' opening, or the flare
  // and their movement drift apart.
  _breaksAt = _time;
  _breakSeconds = seconds;
}

void DoorLight::OnUpdate() {
  Change(_time, _time + float(engine::Now().delta));
}

void DrawMotes(Painter& painter, float time, float radius, Color color) {
  for (int i = 0; i < 28; ++i) {
    // Each speck starts a new flight every 0.625 seconds, shifted by its own chance. The square
    // makes it gain speed: it begins 420 outside the circle, is still 315 away at half time, and
    // then arrives.
    float near = std::fmod(time * 1.6f + scenery::Chance(i), 1.f);
    Vector2 way = Toward(float(i) * 137.5f, radius + 420 * (1 - near * near));
    Streak(painter, way * 1.25f, way, 12, color.Faded(0), color.Faded(near));
  }
}

void DoorLight::OnDraw(Painter& painter, Rect own) {
  float opened = _breaksAt ? Phase(_time, *_breaksAt, *_breaksAt + _breakSeconds) : 0;
  // The sine makes the gathered light tremble between 0.8 and 1 of its strength.
  float gathered = Phase(_time, 0, 0.9f) * (0.9f + 0.1f * std::sin(_time * 9));
  float flare = Pulse(opened, 0, kDoorsHold, 0.85f), left = 1 - Phase(opened, kDoorsHold, 0.7f);
  float slam = Slowing(Phase(_time, 0, 0.4f));
  Pose medal(painter, own.Center() - Vector2{0, kMedalRise});
  if (slam < 1) Wave(painter, {}, kMedalRadius + 330 * slam, 50, kDoorGold.Faded(0.6f * (1 - slam)));
  DrawMotes(painter, _time, kMedalRadius * 0.7f, kDoorGlare.Faded(Phase(_time, 0, 0.2f) * left));
  // The larger of the two wins, so the flare takes over from the gathered light without a dip. The
  // factor 0.6 leaves room for it to grow.
  float lit = std::max(0.6f * gathered * left, flare);
  painter.Glow({}, {40 + 110 * lit, own.height * (0.2f + 0.7f * lit)}, kDoorGold.Faded(lit));
  painter.Glow({}, {10 + 30 * lit, own.height * 0.8f * lit}, kDoorGlare.Faded(lit));
  painter.Glow({}, kMedalRadius * (1 + 1.6f * lit), kDoorGold.Faded(0.9f * lit));
  Twinkle(painter, {}, 700 * flare, kWhite);
}

}  // namespace zolvek::ui::popupCardKeep
