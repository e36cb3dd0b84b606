/*
 * Draws the game's signs, some from shapes and the rest from the font, and registers the pictures
 * that can stand within text. Draw is the way in for a sign known by its character: it picks a
 * shape of its own or falls back to the font's icon. The shapes scale with the size they are given
 * and layer their parts from back to front, with the hole colour painted on top where something
 * should look cut out. Inline and InlineDie fit the same drawings to the rectangle that a text
 * gives them.
 */
#include "skin/symbols.hpp"

#include <cmath>
#include <numbers>

#include "engine/text/text_layout.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/cards/dice.hpp"
#include "skin/palette.hpp"

namespace symbol {

using engine::Color;
using engine::Painter;
using engine::Rect;
using engine::Vector2;
using namespace palette;

// Draws with a turn about a point.
template <class Draw>
static void Turned(Painter& painter, Vector2 center, float degrees, Draw draw) {
  // The turn changes the painter's matrix, so it is kept here and put back after draw, or later
  // drawing would stay turned. TiltedCard lays its box around 0 0 and relies on the turn to have
  // moved the origin to the centre.
  engine::Affine outside = painter.toPixels;
  painter.TurnAround(center, degrees);
  draw();
  painter.toPixels = outside;
}

static void TiltedCard(Painter& painter, Vector2 center, Vector2 size, float radius, float degrees, Color top,
                       Color bottom) {
  Turned(painter, center, degrees, [&] {
    painter.Box({-size.x / 2, -size.y / 2, size.x, size.y}, radius, top, bottom);
  });
}

static void DrawCards(Painter& painter, Vector2 c, float d, Color top, Color bottom, Color hole) {
  Vector2 size{d * 0.56f, d * 0.8f}, right = c + Vector2{d * 0.13f, 0}, rim{d * 0.1f, d * 0.1f};
  // The card behind is mixed with the hole colour, so it steps back from the front one.
  TiltedCard(painter, c + Vector2{-d * 0.17f, d * 0.03f}, size, d * 0.08f, -14, Mix(top, hole, 0.35f),
             Mix(bottom, hole, 0.35f));
  // A card larger by a tenth of the size, in the hole colour, parts the two cards: at a size of
  // 100 it is 66 by 90 under a card of 56 by 80, a gap of 5 all round.
  TiltedCard(painter, right, size + rim, d * 0.11f, 9, hole, hole);
  TiltedCard(painter, right, size, d * 0.08f, 9, top, bottom);
  painter.Icon(U'♠', right, d * 0.36f, hole, hole, 9);
}

static void DrawMail(Painter& painter, Vector2 c, float d, Color top, Color bottom, Color hole) {
  float height = d * 0.7f, left = c.x - d / 2, upper = c.y - height / 2;
  painter.Box({left, upper, d, height}, d * 0.09f, top, bottom);
  // Both strokes of the flap end at this one point. At a size of 100 the envelope is 70 high, and
  // the fold lies 40 below its upper edge.
  Vector2 fold{c.x, upper + d * 0.4f};
  painter.Line({left + d * 0.09f, upper + d * 0.1f}, fold, d * 0.09f, hole);
  painter.Line(fold, {left + d * 0.91f, upper + d * 0.1f}, d * 0.09f, hole);
}

static void DrawFriends(Painter& painter, Vector2 c, float d, Color top, Color bottom, Color hole) {
  constexpr char32_t kFigure = U'♟';
  painter.Icon(kFigure, c + Vector2{d * 0.2f, -d * 0.03f}, d * 0.84f, Mix(top, hole, 0.38f),
               Mix(bottom, hole, 0.38f));
  // The same figure as the front one, moved a little to the right, so that a gap in the hole
  // colour shows between the two friends.
  painter.Icon(kFigure, c + Vector2{-d * 0.08f, d * 0.03f}, d * 0.96f, hole);
  painter.Icon(kFigure, c + Vector2{-d * 0.14f, d * 0.04f}, d * 0.96f, top, bottom);
}

// A list on its board. The font's sign is tilted, and looks like a price tag.
static void DrawQuests(Painter& painter, Vector2 c, float d, Color top, Color bottom, Color hole) {
  auto at = [&](float x, float y) { return c + Vector2{x * d, y * d}; };
  painter.Box({c.x - d * 0.39f, c.y - d * 0.42f, d * 0.78f, d * 0.92f}, d * 0.1f, top, bottom);
  // The clip at the upper edge of the board: a thick stroke in the hole colour, then a thinner one
  // over it, so that a dark edge sets it off from the board.
  painter.Line(at(-0.13f, -0.41f), at(0.13f, -0.41f), d * 0.27f, hole);
  painter.Line(at(-0.13f, -0.42f), at(0.13f, -0.42f), d * 0.16f, top);
  // Two entries of the list, each a tick made of two strokes that meet at its lowest point, and a
  // line beside it.
  for (float y : {-0.06f, 0.26f}) {
    painter.Line(at(-0.26f, y), at(-0.19f, y + 0.07f), d * 0.07f, hole);
    painter.Line(at(-0.19f, y + 0.07f), at(-0.07f, y - 0.07f), d * 0.07f, hole);
    painter.Line(at(0.06f, y + 0.01f), at(0.26f, y + 0.01f), d * 0.08f, hole);
  }
}

// The font's padlock is tilted, and can't be told when it is small.
static void DrawLock(Painter& painter, Vector2 c, float d, Color top, Color bottom, Color hole) {
  // The corner radius is half the width, which makes the top of the shackle a half circle. The
  // outline is closed and runs down to 0.3, so the body must come after it to hide the lower part.
  painter.Outline({c.x - d * 0.27f, c.y - d * 0.5f, d * 0.54f, d * 0.8f}, d * 0.27f, d * 0.12f, top);
  painter.Box({c.x - d * 0.4f, c.y - d * 0.1f, d * 0.8f, d * 0.6f}, d * 0.11f, top, bottom);
  painter.Disc(c + Vector2{0, d * 0.13f}, d * 0.095f, hole, hole);
  painter.Line(c + Vector2{0, d * 0.15f}, c + Vector2{0, d * 0.32f}, d * 0.085f, hole);
}

// A stall under its awning. The font's bags are a thicket of thin lines.
static void DrawShop(Painter& painter, Vector2 c, float d, Color top, Color bottom, Color hole) {
  auto box = [&](float x, float y, float w, float h) { return Rect{c.x + x * d, c.y + y * d, w * d, h * d}; };
  painter.Box(box(-0.41f, -0.1f, 0.82f, 0.56f), d * 0.06f, Mix(top, bottom, 0.5f), bottom);
  painter.Box(box(-0.3f, 0.11f, 0.3f, 0.2f), d * 0.04f, hole);
  painter.Box(box(0.09f, 0.11f, 0.21f, 0.3f), d * 0.04f, hole);
  // These discs edge the awning from below. They are a little wider than the strips, 0.28 against
  // 0.25, so all of them must be painted before the first strip, or a disc would cut into its
  // neighbour.
  for (int i = 0; i < 4; ++i) {
    float x = -0.5f + 0.25f * float(i);
    painter.Disc(c + Vector2{(x + 0.125f) * d, -d * 0.1f}, d * 0.14f, hole, hole);
  }
  // Strips of 0.25 with corners of 0.12 end in near half circles, which gives the awning its
  // scallops. They end at -0.01 and the discs at 0.04, so an edge of 0.05 stays visible.
  for (int i = 0; i < 4; ++i)
    painter.Box(box(-0.5f + 0.25f * float(i), -0.42f, 0.25f, 0.41f), d * 0.12f,
                i % 2 ? Mix(top, hole, 0.35f) : top);
  // Covers the rounded upper corners of the strips and joins them into one awning.
  painter.Box(box(-0.5f, -0.46f, 1, 0.16f), d * 0.05f, top);
}

void DrawCoin(Painter& painter, Vector2 c, float d) {
  // The edge below the coin is 2 at any size, so it weighs more on a small coin than on a large
  // one.
  painter.Disc(c + Vector2{0, 2}, d / 2, kBrassDeepest, kBrassDeepest);
  painter.Disc(c, d / 2, kBrass, Rgb(0xC98F37));
  painter.Ring(c, d * 0.41f, d * 0.06f, Rgb(0x9B6A24, 80), Rgb(0x9B6A24, 50));
  painter.Icon(Star, c, d * 0.5f, Rgb(0x7E521A));
}

void DrawVorn(Painter& painter, Vector2 c, float d) {
  painter.Icon(Hexagon, c + Vector2{0, 2}, d, Rgb(0x2A1452));
  painter.Icon(Hexagon, c, d, Rgb(0xE2C6FF), Rgb(0x7A3FD0));
  painter.Icon(Hexagon, c, d * 0.66f, Rgb(0xA56BF0), Rgb(0xC9A0FF));
  // A glint towards the upper left, painted last so that it lies on the innermost hexagon.
  painter.Icon(U'⯌', c + Vector2{-d * 0.06f, -d * 0.08f}, d * 0.3f, kWhite.WithAlpha(0.95f));
}

void DrawKey(Painter& painter, Vector2 c, float d) {
  constexpr char32_t kOldKey = U'\U0001F5DD';
  Color shadow = kBlack.WithAlpha(0.4f);
  // The shadow is turned by the same angle as the key, or the two shapes would not match.
  painter.Icon(kOldKey, c + Vector2{0, 3}, d, shadow, shadow, -45);
  painter.Icon(kOldKey, c, d, Rgb(0xFFF0C0), Rgb(0xE8B455), -45);
}

void Draw(Painter& painter, char32_t symbol, Vector2 center, float size, Color top, Color bottom,
          Color hole) {
  // The last three shapes bring their own colours and ignore top, bottom and hole. The font's
  // icons take top and bottom but have no use for hole. A sign that gets a shape of its own needs
  // a case here, or the font's version appears.
  switch (symbol) {
    case Cards:
      return DrawCards(painter, center, size, top, bottom, hole);
    case Mail:
      return DrawMail(painter, center, size, top, bottom, hole);
    case Friends:
      return DrawFriends(painter, center, size, top, bottom, hole);
    case Quests:
      return DrawQuests(painter, center, size, top, bottom, hole);
    case Locked:
      return DrawLock(painter, center, size, top, bottom, hole);
    case Shop:
      return DrawShop(painter, center, size, top, bottom, hole);
    case Coin:
      return DrawCoin(painter, center, size);
    case Vorn:
      return DrawVorn(painter, center, size);
    case Key:
      return DrawKey(painter, center, size);
    default:
      painter.Icon(symbol, center, size, top, bottom);
  }
}

template <void (*draw)(Painter&, Vector2, float)>
static void Inline(Painter& painter, Rect r) {
  // The height alone sets the size, and the drawing is centred in the width. With the drawing as a
  // template argument, each use becomes a plain function that carries no data.
  draw(painter, r.Center(), r.height);
}
template <dice::Face face>
static void InlineDie(Painter& painter, Rect r) {
  dice::Draw(painter, r.Center(), r.height, face);
}

template <int... seals>
static void RegisterInlineSeals(std::integer_sequence<int, seals...>) {
  (engine::RegisterInlinePicture(
       "seal" + std::to_string(seals), 1.1f,
       [](Painter& painter, Rect r) { skin::card::DrawSealIcon(painter, r.Center(), r.height, seals); }),
   ...);
}

static void InlineWolf(Painter& painter, Rect r) {
  constexpr int kWolves = 25;
  // Asks for 15% more than the height of the rectangle: at a height of 40 the size is 46.
  skin::card::DrawGroup(painter, r.Center(), r.height * 1.15f, skin::card::Group::Race, kWolves);
}

void RegisterInlinePictures() {
  // The sequence runs from 0 to 9, so the seal -1, which stands for none, gets no picture in
  // texts.
  RegisterInlineSeals(std::make_integer_sequence<int, 10>());
  engine::RegisterInlinePicture("loup", 1.25f, InlineWolf);
  engine::RegisterInlinePicture("die", 1.1f, InlineDie<dice::Face::Rolling>);
  engine::RegisterInlinePicture("cash", 1.1f, Inline<DrawCoin>);
  engine::RegisterInlinePicture("vorn", 1.1f, Inline<DrawVorn>);
  engine::RegisterInlinePicture("key", 1.1f, Inline<DrawKey>);
  engine::RegisterInlinePicture("ROUGE", 1.1f, InlineDie<dice::Face::Red>);
  engine::RegisterInlinePicture("BLEU", 1.1f, InlineDie<dice::Face::Blue>);
  engine::RegisterInlinePicture("JAUNE", 1.1f, InlineDie<dice::Face::Yellow>);
  engine::RegisterInlinePicture("NOIR", 1.1f, InlineDie<dice::Face::Black>);
}

}  // namespace symbol
