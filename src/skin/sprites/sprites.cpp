/*
 * Keeps one sprite for each name and fills it with a drawing instead of a texture. The named
 * functions go through FromEmblem, which turns an image's rectangle into a centre and a size, and
 * from there to FromDrawing, which looks the name up in a map shared by the whole program.
 * Families told apart by a number take the way through OneOf, which puts that number into the
 * name. The drawings run later, when a sprite is painted, so they hold what they need by value.
 */
#include "skin/sprites/sprites.hpp"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>

#include "engine/render/texture.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/cards/dice.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"

namespace sprites {

using engine::Painter;
using engine::Rect;
using engine::Vector2;
using namespace palette;

Picture FromDrawing(const std::string& name, std::function<void(Painter&, Rect)> drawing) {
  static std::map<std::string, Picture> known;
  // A new name gets an empty pointer here, which the next line takes as the sign to build the
  // sprite. For a known name the drawing passed in is dropped. The map holds on to its sprites, so
  // they live on when no image uses them any more.
  Picture& picture = known[name];
  if (!picture) {
    picture = std::make_shared<engine::Sprite>();
    picture->name = name;
    picture->drawing = std::move(drawing);
  }
  return picture;
}

Picture FromEmblem(const std::string& name, std::function<void(Painter&, Vector2, float)> drawing) {
  return FromDrawing(name, [drawing = std::move(drawing)](Painter& painter, Rect r) {
    // An image of 200 by 120 gives a size of 120 around its centre. An empty or negative rectangle
    // draws nothing, so the drawings may count on a size above zero.
    float size = std::min(r.width, r.height);
    if (size > 0) drawing(painter, r.Center(), size);
  });
}

// One of a family that a number or an enumeration tells apart.
template <class Which>
static Picture OneOf(const char* family, Which which, void (*draw)(Painter&, Vector2, float, Which)) {
  // Die face 2 becomes "die 2", and seal 3 gives "seal 3" and "seal medal 3", so families with
  // different words never meet in the map. A new family needs a word of its own, or it would get
  // the sprites of the other.
  return FromEmblem(
      family + (" " + std::to_string(int(which))),
      [=](Painter& painter, Vector2 center, float size) { draw(painter, center, size, which); });
}

// ---- values

Picture Coin() {
  return FromEmblem("coin", symbol::DrawCoin);
}

Picture Vorn() {
  return FromEmblem("vorn", symbol::DrawVorn);
}

Picture Key() {
  return FromEmblem("key", symbol::DrawKey);
}

static void DrawRaised(Painter& painter, char32_t sign, Vector2 center, float size, Color top, Color bottom) {
  // The shadow lies at least 2 below the sign, so that it still shows at small sizes: at size 50
  // the 3% would be 1.5, at size 100 it is 3.
  painter.Icon(sign, center + Vector2{0, std::max(2.f, size * 0.03f)}, size, kShadow.WithAlpha(0.45f));
  painter.Icon(sign, center, size, top, bottom);
}

// A cup on its plinth, 100 high.
static void DrawCup(Painter& painter, Vector2 center, float size) {
  auto at = [&](float x, float y) { return center + Vector2{x, y} * (size / 100); };
  auto box = [&](float width, float y, float height, Color top, Color bottom) {
    Vector2 corner = at(-width / 2, y);
    painter.Box({corner.x, corner.y, width * size / 100, height * size / 100}, size * 0.03f, top, bottom);
  };
  // The handles are whole rings. They come first, so that the bowl covers their inner halves.
  for (float side : {-1, 1})
    painter.Ring(at(side * 29, -22), size * 0.18f, size * 0.055f, kBrassLow, kBrassDark);
  box(11, 8, 26, kBrassDark, kBrassLow);
  box(22, 15, 6, kBrass, Rgb(0xC98F37));

  constexpr int kCorners = 17;
  Vector2 bowl[kCorners];
  Color colors[kCorners];
  for (int i = 0; i < kCorners; ++i) {
    // The angle runs over half a turn in steps of 11.25 degrees, from the right end of the rim at
    // 31, -44 through the bottom at 0, 13 to the left end at -31, -44. The polygon's closing edge
    // is the top, which the rim's box then covers.
    float angle = float(i) * std::numbers::pi_v<float> / (kCorners - 1);
    bowl[i] = at(31 * std::cos(angle), -44 + 57 * std::sin(angle));
    // Shades the metal as if lit from the left: the share is 0 at the left end, 0.75 at the bottom
    // and 0.6 at the right end.
    colors[i] = Mix(Rgb(0xFFF0C0), Rgb(0xB97F30), 0.3f + 0.3f * std::cos(angle) + 0.45f * std::sin(angle));
  }
  painter.Polygon(bowl, colors, kCorners);
  box(70, -50, 8, Rgb(0xFFF0C0), Rgb(0xC98F37));
  painter.Icon(symbol::Points, at(0, -20), size * 0.26f, Rgb(0x7E521A));
  box(38, 28, 8, kBrass, Rgb(0xC98F37));
  box(54, 35, 15, Rgb(0x8A4B2A), Rgb(0x4E2814));
  box(24, 39, 7, kBrass, kBrassLow);
}

Picture Trophy() {
  return FromEmblem("trophy", DrawCup);
}

Picture Symbol(char32_t sign) {
  // The type is spelled out because a lambda has to be converted to a function pointer, and a
  // template can't deduce its type through such a conversion.
  return OneOf<char32_t>("symbol", sign, [](Painter& painter, Vector2 center, float size, char32_t sign) {
    symbol::Draw(painter, sign, center, size, kIcon, kIconLow, Rgb(0x1F5961));
  });
}

Picture Die(dice::Face face) {
  return OneOf<dice::Face>("die", face, [](Painter& painter, Vector2 center, float size, dice::Face face) {
    dice::Draw(painter, center, size, face);
  });
}

// ---- seals

static void DrawSealMedal(Painter& painter, Vector2 center, float size, int seal) {
  const skin::card::SealLook& look = skin::card::SealLookOf(seal);
  float radius = size / 2;
  painter.Glow(center, size * 0.8f, Mix(look.light, look.middle, 0.4f).WithAlpha(0.6f));
  // Set 3% lower than the icon, so that a dark edge shows beneath it.
  painter.Disc(center + Vector2{0, size * 0.03f}, radius, look.dark, Mix(look.dark, kBlack, 0.5f));
  skin::card::DrawSealIcon(painter, center, size, seal);
}

static void DrawLevelBadge(Painter& painter, Vector2 center, float size, int seal) {
  const skin::card::SealLook& look = skin::card::SealLookOf(seal);
  DrawRaised(painter, symbol::Hexagon, center, size, look.dark, look.dark);
  // Each hexagon is smaller than the last, at 89% and then 72%, and leaves a rim of the one below.
  // The order must stay, or the large ones would hide the small.
  painter.Icon(symbol::Hexagon, center, size * 0.89f, look.light, look.middle);
  painter.Icon(symbol::Hexagon, center, size * 0.72f, Mix(look.dark, kBlack, 0.35f), look.dark);
}

Picture Seal(int seal) {
  return OneOf("seal", seal, skin::card::DrawSealIcon);
}

Picture SealMedal(int seal) {
  return OneOf("seal medal", seal, DrawSealMedal);
}

Picture LevelBadge(int seal) {
  return OneOf("level badge", seal, DrawLevelBadge);
}

// ---- who has won

namespace {
struct OutcomeLook {
  Color metal, metalLow, ground, groundLow;
  char32_t emblem, mark;
};
}  // namespace

// Indexed by the value of Outcome, so the rows must keep its order: Win, Lose, Draw. The medal
// shows the emblem and the small mark shows the mark; a draw has 0 there, because DrawOutcomeMark
// paints two bars for it and never reads the field.
static constexpr OutcomeLook kOutcomes[] = {
    {Rgb(0xFFF0C0), Rgb(0xC98F37), Rgb(0x1A4E26), Rgb(0x3F9238), U'♛', symbol::Yes},
    {Rgb(0xB9C2C6), Rgb(0x566268), Rgb(0x3A1219), Rgb(0x8A2A30), U'\U0001F571', symbol::Close},
    {Rgb(0xF4F8F7), Rgb(0x93A9AB), Rgb(0x0C2C32), Rgb(0x2C6E76), U'⚖', 0}};

// A rim of points, like a wax seal's.
static void DrawPoints(Painter& painter, Vector2 center, float radius, Color top, Color bottom) {
  constexpr int kPoints = 20;
  auto at = [&](float point, float reach) {
    float angle = point * 2 * std::numbers::pi_v<float> / kPoints;
    return center + Vector2{std::sin(angle), -std::cos(angle)} * reach;
  };
  for (float point = 0; point < kPoints; ++point) {
    // A point spans 1.24 steps at its foot, so neighbours overlap and leave no gap. With a radius
    // of 50 the feet lie at 42, under the medal's disc of 44, and the tips stand out by 6.
    Vector2 corners[] = {at(point - 0.62f, radius * 0.84f), at(point, radius),
                         at(point + 0.62f, radius * 0.84f)};
    // The height of the tip picks the colour, 0 at the top of the rim and 1 at the bottom, so the
    // whole rim shades like one piece of metal.
    Color color = Mix(top, bottom, (corners[1].y - center.y + radius) / (2 * radius));
    Color colors[] = {Mix(color, kBlack, 0.25f), color, Mix(color, kBlack, 0.25f)};
    painter.Polygon(corners, colors, 3);
  }
}

static void DrawOutcomeMedal(Painter& painter, Vector2 center, float size, Outcome outcome) {
  const OutcomeLook& look = kOutcomes[int(outcome)];
  float radius = size * 0.44f;
  painter.Glow(center + Vector2{0, size * 0.05f}, size * 0.68f, kShadow.WithAlpha(0.8f));
  DrawPoints(painter, center, size / 2, look.metal, look.metalLow);
  painter.Disc(center, radius, look.metal, look.metalLow);
  painter.Ring(center, radius, size * 0.012f, kWhite.WithAlpha(0.8f), kWhite.WithAlpha(0.1f));
  // On a medal of size 100 the metal disc has a radius of 44 and the ground about 36.5, which
  // leaves a metal band of 7.5 between them.
  painter.Disc(center, radius * 0.83f, look.ground, look.groundLow);
  painter.Ring(center, radius * 0.83f, size * 0.015f, kBlack.WithAlpha(0.5f), kWhite.WithAlpha(0.35f));
  painter.Glow(center, radius * 0.8f, look.metal.WithAlpha(0.25f));
  DrawRaised(painter, look.emblem, center, size * 0.46f, kIcon, look.metal);
}

static void DrawOutcomeMark(Painter& painter, Vector2 center, float size, Outcome outcome) {
  const OutcomeLook& look = kOutcomes[int(outcome)];
  painter.Disc(center, size / 2, look.metal, look.metalLow);
  painter.Disc(center, size * 0.43f, Mix(look.groundLow, kWhite, 0.15f),
               Mix(look.ground, look.groundLow, 0.5f));
  // Win and Lose are done after their icon. What follows is for a draw: two level bars, like an
  // equals sign.
  if (outcome != Outcome::Draw) return painter.Icon(look.mark, center, size * 0.46f, kIcon);
  for (float y : {-0.1f, 0.1f})
    painter.Line(center + Vector2{-0.18f, y} * size, center + Vector2{0.18f, y} * size, size * 0.1f, kIcon);
}

static void DrawRoundMark(Painter& painter, Vector2 center, float size, bool won) {
  DrawRaised(painter, symbol::RoundWon, center, size, won ? kBrass : Rgb(0x4F8E8C),
             won ? kBrassDark : Rgb(0x2C6066));
  // The smaller icon leaves the raised one visible as a rim. A lost round gets a dark filling, so
  // it looks like an empty socket.
  painter.Icon(symbol::RoundWon, center, size * 0.8f, won ? kBrass : Rgb(0x123F47),
               won ? kBrassLow : Rgb(0x1B4D55));
}

Picture OutcomeMedal(Outcome outcome) {
  return OneOf("outcome medal", outcome, DrawOutcomeMedal);
}

Picture OutcomeMark(Outcome outcome) {
  return OneOf("outcome mark", outcome, DrawOutcomeMark);
}

Picture RoundMark(bool won) {
  return OneOf("round mark", won, DrawRoundMark);
}

}  // namespace sprites
