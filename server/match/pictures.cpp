#include <cmath>
#include <numbers>

#include "engine/render/paint_picture.hpp"
#include "server/match/match.hpp"
#include "server/web/picture_id.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/cards/dice.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/symbols.hpp"

namespace server {

using engine::Painter;
using engine::Rect;
using engine::Vector2;

// Clockwise from the top; a whole turn is 1.
static Vector2 OnCircle(Vector2 center, float radius, float turn) {
  float angle = 2 * std::numbers::pi_v<float> * turn;
  return center + Vector2{std::sin(angle), -std::cos(angle)} * radius;
}

static void DrawTipGround(Painter& painter, Rect r, int moodId) {
  const scenery::Mood& mood = scenery::MoodOf(moodId);
  painter.Box(r, 0, engine::Rgb(mood.top), engine::Rgb(mood.farHill));
  painter.Glow(r.Center(), r.height * 0.6f, engine::Rgb(mood.horizon, 45));
  scenery::DrawRays(painter, r.Center(), 60, r.width * 0.6f, 16, 0, engine::Rgb(mood.sun, 16));
  scenery::DrawRidge(
      painter, r.width,
      {r.height * 0.9f, 110, 300, moodId, engine::Rgb(mood.nearHill), engine::Rgb(mood.nearHill)}, r.height);
}

// A throw, of which a pair is kept.
static void DrawDiceTip(Painter& painter, Rect r) {
  using enum dice::Face;
  DrawTipGround(painter, r, 1);
  float x = r.Center().x - 300;
  for (dice::Face face : {Blue, Yellow, Black, Yellow}) {
    dice::Draw(painter, {x, 530}, 160, face);
    x += 200;
  }
  for (float side : {-1.f, 1.f})
    dice::Draw(painter, {r.Center().x + side * 140, 270}, 230, Red, dice::Mark::Kept);
}

static void DrawSealsTip(Painter& painter, Rect r) {
  DrawTipGround(painter, r, 2);
  skin::card::DrawBack(painter, r.Center(), 200, -6, engine::Rgb(0x357C82), engine::Rgb(0x184650));
  for (int seal = 1; seal <= 9; ++seal)
    skin::card::DrawSealIcon(painter, OnCircle(r.Center(), 268, float(seal - 1) / 9), 124, seal);
}

// Each points at the one that it beats.
static void DrawGuildsTip(Painter& painter, Rect r) {
  constexpr float kRadius = 252;
  DrawTipGround(painter, r, 7);
  Vector2 center = r.Center() + Vector2{0, 20};
  for (int guild = 1; guild <= 5; ++guild) {
    float turn = float(guild - 1) / 5;
    painter.Arc(center, kRadius + 5, 10, turn * 360 + 25, 19, palette::kBrass);
    for (float side : {-18.f, 18.f})
      painter.Line(OnCircle(center, kRadius + side, turn + 0.114f), OnCircle(center, kRadius, turn + 0.128f),
                   10, palette::kBrass);
    skin::card::DrawGroup(painter, OnCircle(center, kRadius, turn), 170, skin::card::Group::Guild, guild);
  }
  painter.Icon(symbol::Fight, center, 150, palette::kIcon, palette::kBrassLow);
}

static void DrawTip(Painter& painter, Rect r, int id, const Value&) {
  if (id == PictureIdOf("des")) return DrawDiceTip(painter, r);
  if (id == PictureIdOf("sceaux")) return DrawSealsTip(painter, r);
  if (id == PictureIdOf("guildes")) return DrawGuildsTip(painter, r);
  scenery::DrawPortrait(painter, r, id, symbol::Fight, 0.3f);
}

void AddMatchPictures(Features& features) {
  features.pictures.Add("loadingCombat", {994, 738, DrawTip});
}

}  // namespace server
