/*
 * Paints one die at any size from plain shapes. Draw works from back to front: shadow, glow, the
 * side of the die, its body, the coloured inlay with its suit, then the signs of being kept or
 * locked. Measures are mostly shares of the size, and small dice leave out what would blur.
 */
#include "skin/cards/dice.hpp"

#include "skin/palette.hpp"

namespace dice {

using engine::Painter;
using engine::Rect;
using engine::Vector2;
using namespace palette;

namespace {
struct Inlay {
  Color top, bottom, ink;
  char32_t suit;
};
}  // namespace

static constexpr Inlay kRolling{Rgb(0xD8C79C), Rgb(0xEADBB6), Rgb(0xA98F58), U'✦'};
// Indexed by Face from Red = 0. Rolling is -1 and so has its own look outside the array.
static constexpr Inlay kInlays[] = {{Rgb(0xEE6A55), Rgb(0xB92B2E), Rgb(0xFFF6E4), U'♥'},
                                    {Rgb(0x5AA9EA), Rgb(0x1F62B4), Rgb(0xFFF6E4), U'♣'},
                                    {Rgb(0xFFD764), Rgb(0xE59A1C), Rgb(0x5B3508), U'♦'},
                                    {Rgb(0x4B4653), Rgb(0x1D1A24), Rgb(0xFFF6E4), U'♠'}};

static constexpr float kTiny = 60;  // below it, fine lines and shadows are only dirt

static void DrawInlay(Painter& painter, Rect body, float size, const Inlay& inlay) {
  // A die of exactly 60 still counts as tiny. Its inlay and suit are larger instead: at size 50
  // the suit is 25 high rather than 22.
  bool tiny = size <= kTiny;
  float inset = size * (tiny ? 0.09f : 0.105f), radius = size * 0.16f;
  Rect r{body.x + inset, body.y + inset, body.width - 2 * inset, body.height - 2 * inset};
  painter.Box(r, radius, inlay.top, inlay.bottom);
  if (!tiny) {
    painter.Outline(r, radius, 2.5f, kBlack.WithAlpha(0.28f), kWhite.WithAlpha(0.25f));
    painter.Icon(inlay.suit, r.Center() + Vector2{0, 2}, size * 0.44f, kBlack.WithAlpha(0.22f));
  }
  painter.Icon(inlay.suit, r.Center(), size * (tiny ? 0.5f : 0.44f), inlay.ink);
}

void Draw(Painter& painter, Vector2 center, float size, Face face, Mark mark) {
  bool kept = mark == Mark::Kept;
  // Raised before any rectangle is computed, so shadow and glow rise too. Die::OnDraw cancels this
  // same 0.08 with its kLift; the two must change together.
  if (kept) center.y -= size * 0.08f;
  float lip = size * 0.055f, radius = size * 0.22f;
  Rect die{center.x - size / 2, center.y - size / 2, size, size};
  Rect body{die.x, die.y, size, size - lip * 0.4f};
  if (size > kTiny)
    painter.Shadow({die.x, die.y + size * 0.1f, size, size}, radius, size * 0.16f, kBlack.WithAlpha(0.5f));
  if (kept)
    painter.Shadow({die.x - 3, die.y - 3, size + 6, size + 6}, radius, size * 0.17f, Rgb(0xFFD873, 85));
  // The same shape, moved down by the lip, shows below the body as its side: 5.5 at size 100.
  painter.Box({die.x, die.y + lip, size, size - lip * 0.4f}, radius, Rgb(0xBFA673), Rgb(0x8F7848));
  painter.Box(body, radius, Rgb(0xFFFBF0), Rgb(0xE9D9B4));
  if (size > kTiny) painter.Outline(body, radius, 2, kWhite.WithAlpha(0.9f), kWhite.WithAlpha(0));
  DrawInlay(painter, body, size, face == Face::Rolling ? kRolling : kInlays[int(face)]);
  // Grown by 7 on each side, with 7 more radius, so the outline runs parallel to the body.
  if (kept)
    painter.Outline({body.x - 7, body.y - 7, body.width + 14, body.height + 14}, radius + 7, 5, Rgb(0xFFEDB5),
                    Rgb(0xF0B84A));
  if (mark == Mark::Locked) painter.Box(die, radius, Rgb(0x0C282E, 50));
}

}  // namespace dice
