// The blows of a fight, drawn for a card 300 wide and from the left.
#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <numbers>

#include "skin/palette.hpp"
#include "skin/sprites/frames.hpp"
#include "skin/sprites/strokes.hpp"
#include "skin/symbols.hpp"

namespace sprites {

using namespace palette;
using namespace strokes;

static constexpr float kCardWidth = 300;
static constexpr Color kHot = Rgb(0xFFFBEA), kFlame = Rgb(0xFFC24D), kSpark = Rgb(0xFF9A1E),
                       kEmber = Rgb(0xF0501E);
static constexpr Color kSteel = Rgb(0xF7FBFD), kSteelLow = Rgb(0x93A9B8), kOutline = Rgb(0x141A22);
static constexpr Color kFrost = Rgb(0xE4F5FF), kAzure = Rgb(0x5AA9EA);

// ---- the sword

// Its hand is at 0 0, and it points to the right.
static void DrawSword(Painter& painter, float length) {
  constexpr float kGuard = 34, kHalf = 19, kPoint = 50;
  auto blade = [&](float side, Color root, Color point) {
    Vector2 corners[] = {
        {kGuard, 0}, {kGuard, side * kHalf}, {length - kPoint, side * kHalf * 0.85f}, {length, 0}};
    Color colors[] = {root, root, point, point};
    painter.Polygon(corners, colors, 4);
  };
  Vector2 edge[] = {{kGuard, -kHalf - 4},
                    {length - kPoint, -kHalf * 0.85f - 4},
                    {length + 11, 0},
                    {length - kPoint, kHalf * 0.85f + 4},
                    {kGuard, kHalf + 4}};
  Color dark[] = {kOutline, kOutline, kOutline, kOutline, kOutline};
  painter.Polygon(edge, dark, 5);
  painter.Box({-34, -14, 64, 28}, 10, kOutline);
  painter.Box({kGuard - 20, -52, 28, 104}, 14, kOutline);
  painter.Disc({-36, 0}, 20, kOutline, kOutline);

  blade(-1, Mix(kSteelLow, kOutline, 0.2f), Mix(kSteelLow, kSteel, 0.35f));
  blade(1, Mix(kSteel, kSteelLow, 0.35f), kSteel);
  painter.Box({-30, -10, 56, 20}, 6, Rgb(0x9A3A2E), Rgb(0x5A1C18));
  painter.Box({kGuard - 16, -48, 20, 96}, 10, Rgb(0xC98F37), kBrass);
  painter.Disc({-36, 0}, 16, kBrass, Rgb(0xC98F37));
  painter.Disc({kGuard - 6, 0}, 7, kCoral, kCoralLow);
}

namespace {
// A sword turns about the shoulder behind it.
struct Swing {
  Vector2 shoulder;
  float reach;
};
}  // namespace

static void DrawSwordAt(Painter& painter, const Swing& swing, float degrees, float opacity) {
  constexpr float kLength = 250;
  Pose held(painter, swing.shoulder + Toward(degrees, swing.reach - kLength), degrees, {1, 1}, opacity);
  DrawSword(painter, kLength);
}

// What the point leaves in the air: a crescent, sharp on its outer side.
static void DrawTrail(Painter& painter, const Swing& swing, float tail, float head, float breadth,
                      Color inner, Color outer) {
  constexpr int kPieces = 28;
  breadth *= Phase(head - tail, 0, 60);  // a short one is slim too
  auto piece = [&](int i, float depth) {
    float along = float(i) / kPieces, wide = std::sin(std::pow(along, 1.7f) * std::numbers::pi_v<float>);
    return swing.shoulder + Toward(std::lerp(tail, head, along), swing.reach - depth * wide);
  };
  for (int i = 0; i < kPieces && head > tail; ++i) {
    float before = Phase(float(i), 0, 8), after = Phase(float(i + 1), 0, 8);
    auto band = [&](float from, float to, Color in, Color out) {
      painter.Free({piece(i, from), piece(i + 1, from), piece(i + 1, to), piece(i, to)},
                   {in.Faded(before), in.Faded(after), out.Faded(after), out.Faded(before)});
    };
    band(breadth, breadth * 0.45f, inner.Faded(0), inner);
    band(breadth * 0.45f, breadth * 0.2f, inner, outer);
    band(breadth * 0.2f, 0, outer, outer);
    band(0, -5, outer, inner.Faded(0));
  }
}

static void DrawSwordBlow(Painter& painter, float time) {
  constexpr Swing kSwing{{-215, 170}, 335};
  constexpr float kRaised = -84, kLowered = 8, kHit = 0.1f;
  float head = std::lerp(kRaised, kLowered, Slowing(Phase(time, 0, 0.5f)));
  float gone = Phase(time, 0.18f, 0.85f), tail = std::lerp(kRaised - 8, kLowered, gone * gone);
  Vector2 hit{24, -20};

  painter.Glow(hit, 270, kEmber.Faded(0.85f * Pulse(time, 0, kHit + 0.05f, 0.8f)));
  DrawTrail(painter, kSwing, tail, head, 170 * (1 - gone), kEmber.Faded(0.8f * (1 - gone)),
            kFlame.Faded(1 - gone * gone));
  DrawTrail(painter, kSwing, tail, head, 84 * (1 - gone), kFlame.Faded(1 - gone),
            kHot.Faded(1 - gone * gone));
  DrawSwordAt(painter, kSwing, head, 1 - Phase(time, 0.42f, 0.58f));
  Draw(painter, {hit, 0, 170, 260, 16, kHot, kSpark}, Phase(time, kHit, 1));
  Twinkle(painter, hit, 250 * Pulse(time, kHit - 0.04f, kHit + 0.04f, 0.4f), kHot);
}

// ---- the shield

static void DrawShield(Painter& painter, float glare) {
  constexpr float kSize = 220;
  painter.Icon(symbol::Clan, {0, 3}, kSize + 14, kOutline);
  painter.Icon(symbol::Clan, {}, kSize, kSteel, kSteelLow);
  painter.Icon(symbol::Clan, {}, kSize * 0.84f, Mix(kAzure, kFrost, 0.2f), Rgb(0x1F4F94));
  painter.Icon(symbol::Star, {0, -4}, kSize * 0.4f, Rgb(0x0F2A50, 60));
  painter.Icon(symbol::Star, {0, -8}, kSize * 0.4f, kHot, kBrassLow);
  painter.Icon(symbol::Clan, {}, kSize, kWhite.Faded(glare));
}

static void DrawShieldBlow(Painter& painter, float time) {
  constexpr Swing kSwing{{-255, 110}, 290};
  constexpr float kRaised = -84, kStopped = -38, kHit = 0.14f;
  float struck = Phase(time, kHit, 1), jolt = Pulse(time, kHit, kHit + 0.06f, 0.5f),
        left = 1 - Phase(time, 0.75f, 1);
  float fall = Phase(time, 0, kHit), head = std::lerp(kRaised, kStopped, fall * fall);
  Vector2 hit = kSwing.shoulder + Toward(kStopped, kSwing.reach - 14);

  painter.Glow({}, 260, kAzure.Faded(0.9f * Pulse(time, 0, kHit, 1)));
  if (struck > 0)
    Wave(painter, {}, 120 + 120 * Slowing(struck), 30,
         Mix(kFrost, kAzure, struck * 0.5f + 0.3f).Faded(1 - Slowing(struck)));
  {
    float size = 0.6f + 0.4f * Slowing(fall) - 0.07f * jolt + 0.1f * (1 - left);
    Pose raised(painter, Vector2{20, 14} * jolt, 9 * jolt, {size, size}, left);
    DrawShield(painter, 0.7f * Pulse(time, kHit - 0.02f, kHit, 0.36f));
  }
  float faint = 1 - Phase(time, kHit, 0.34f);
  DrawTrail(painter, kSwing, kRaised - 10, head, 70, kAzure.Faded(0.7f * faint), kFrost.Faded(faint));
  DrawSwordAt(painter, kSwing, head - 34 * Slowing(Phase(time, kHit + 0.03f, 0.7f)),
              1 - Phase(time, 0.45f, 0.62f));
  Draw(painter, {hit, -75, 200, 220, 16, kHot, kFlame}, Phase(time, kHit, 0.9f));
  Twinkle(painter, hit, 240 * Pulse(time, kHit - 0.02f, kHit + 0.02f, 0.42f), kWhite);
}

// ---- the fist

// An iron glove, seen from its knuckles.
static void DrawFist(Painter& painter) {
  constexpr engine::Rect kHand{-80, -50, 164, 128}, kCuff{-56, 58, 116, 48}, kThumb{-94, 20, 122, 50};
  constexpr engine::Rect kFingers[] = {
      {-86, -78, 44, 108}, {-42, -88, 44, 120}, {2, -82, 44, 120}, {46, -66, 42, 102}};
  auto plate = [&](engine::Rect r, float radius, Color top, Color bottom) {
    painter.Box({r.x - 3, r.y - 3, r.width + 6, r.height + 6}, radius + 3, kOutline);
    r = {r.x + 1.5f, r.y + 1.5f, r.width - 3, r.height - 3};
    painter.Box(r, radius - 1.5f, top, bottom);
    painter.Outline(r, radius - 1.5f, 3, kWhite.Faded(0.8f), kWhite.Faded(0));
  };
  plate(kCuff, 12, Rgb(0xC98F37), kBrass);
  plate(kHand, 44, kSteelLow, Mix(kSteelLow, kOutline, 0.35f));
  for (engine::Rect finger : kFingers) {
    plate(finger, 20, kSteel, kSteelLow);
    painter.Box({finger.x + 6, finger.y + 56, finger.width - 12, 3}, 1, kOutline.Faded(0.35f));
    painter.Disc({finger.Center().x, finger.y + 27}, 11, kBrassDark, kBrassDeepest);
    painter.Disc({finger.Center().x, finger.y + 26}, 9, kBrass, kBrassLow);
  }
  plate(kThumb, 25, kSteel, kSteelLow);
}

static void DrawPunch(Painter& painter, float time) {
  constexpr float kHit = 0.14f;
  float flight = Phase(time, 0, kHit), struck = Phase(time, kHit, 1), spread = Slowing(struck);
  painter.Glow({}, 280, kEmber.Faded(0.85f * Pulse(time, 0.05f, kHit, 0.9f)));
  if (struck > 0) {
    Wave(painter, {}, 110 + 150 * spread, 26, kFlame.Faded(1 - spread));
    float size =
        (0.7f + 0.3f * Slowing(Phase(time, kHit, 0.3f))) * (1 - std::pow(Phase(time, 0.4f, 0.72f), 2.f));
    Pose star(painter, {}, 14 * spread, {size, size}, size > 0.1f);
    Burst(painter, 235, 11, 5, kFlame, kEmber);
    Burst(painter, 180, 11, 17, kWhite, kFlame);
  }
  Draw(painter, {{}, 0, 360, 290, 18, kHot, kSpark}, struck);

  float recoil = Phase(time, 0.5f, 0.75f), squash = Pulse(time, kHit, kHit + 0.05f, 0.36f);
  float size = std::lerp(1.9f, 0.95f, flight * flight) - 0.1f * squash + 0.25f * recoil;
  Pose fist(painter, Vector2{-70, 90} * (1 - flight), std::lerp(26.f, -8.f, flight), {size, size},
            std::min(0.4f + flight, 1 - recoil));
  DrawFist(painter);
}

Frames SwordBlow(From side) {
  return Film("sword", 0.65f, kCardWidth, DrawSwordBlow, side == From::Right);
}

Frames ShieldBlow(From side) {
  return Film("shield", 0.65f, kCardWidth, DrawShieldBlow, side == From::Right);
}

Frames Punch() {
  return Film("punch", 0.6f, kCardWidth, DrawPunch);
}

}  // namespace sprites
