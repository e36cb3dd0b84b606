/*
 * Draws boxes and prizes as sprites, laid out in fixed coordinates on a square of 300. InSquare
 * scales that square to the image with a Pose and hands the result to FromEmblem, which keeps it
 * under its name. The boxes share their bands and body, painted from back to front. A Pile paints
 * another sprite's drawing several times within its own.
 */
#include "skin/sprites/treasures.hpp"

#include <algorithm>

#include "engine/render/texture.hpp"
#include "skin/cards/dice.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/strokes.hpp"
#include "skin/symbols.hpp"

namespace sprites {

using engine::Painter;
using engine::Vector2;
using namespace palette;

// Drawn in a square of 300, from its top left corner.
static Picture InSquare(const std::string& name, std::function<void(Painter&)> draw) {
  return FromEmblem(name, [draw](Painter& painter, Vector2 center, float size) {
    // Moves the origin from the centre to the square's corner: at a size of 150 the scale is 0.5,
    // and the point 300, 300 lands 75 right of and below the centre.
    strokes::Pose square(painter, center - Vector2{size, size} / 2, 0, {size / 300, size / 300});
    draw(painter);
  });
}

// ---- boxes

static constexpr Color kWood = Rgb(0x9A5332), kWoodLow = Rgb(0x4F2415), kHollow = Rgb(0x2A120B);

static void DrawBands(Painter& painter, float top, float height) {
  // The straps are centred on 70 and 230, both 80 away from the middle of the square.
  for (float x : {58.f, 218.f}) {
    painter.Box({x, top, 24, height}, 4, kBrass, kBrassDark);
    painter.Disc({x + 12, top + height * 0.6f}, 4.5f, kBrassDeepest, kBrassDark);
  }
}

static void DrawBoxBody(Painter& painter) {
  painter.Glow({150, 288}, {170, 30}, kShadow.WithAlpha(0.8f));
  painter.Box({30, 180, 240, 108}, 16, kWood, kWoodLow);
  for (float y : {224.f, 256.f}) painter.Line({36, y}, {264, y}, 2, kHollow.WithAlpha(0.35f));
  DrawBands(painter, 184, 104);
  // The rim comes last, so that it covers the upper ends of the bands and the joint with the lid.
  painter.Box({22, 176, 256, 20}, 8, kBrass, kBrassDark);
}

static void DrawClosedBox(Painter& painter) {
  painter.Box({26, 92, 248, 130}, 52, Rgb(0xBE6E42), kWoodLow);
  painter.Outline({26, 92, 248, 130}, 52, 3, kWhite.WithAlpha(0.35f), kWhite.WithAlpha(0));
  painter.Line({36, 138}, {264, 138}, 2, kHollow.WithAlpha(0.3f));
  DrawBands(painter, 92, 88);
  // The body goes over the lid, which reaches down to 222, and the lock goes over both.
  DrawBoxBody(painter);
  painter.Disc({150, 192}, 35, kBrassDeepest, kBrassDeepest);
  painter.Disc({150, 188}, 35, kBrass, kBrassDark);
  painter.Disc({150, 188}, 27, Rgb(0x2F757B), Rgb(0x103840));
  painter.Icon(symbol::Star, {150, 188}, 34, kBrass, kBrassLow);
}

static void DrawOpenBox(Painter& painter) {
  painter.Box({36, 78, 228, 130}, 40, kBrassLow, kBrassDeepest);
  painter.Box({46, 88, 208, 120}, 32, kWoodLow, kHollow);
  // The light is painted before the body, so the front of the box hides its lower part and it
  // seems to come from inside.
  painter.Glow({150, 172}, {130, 90}, Rgb(0xFFD873, 55));
  DrawBoxBody(painter);
}

Picture ClosedBox() {
  return InSquare("closed box", DrawClosedBox);
}

Picture OpenBox() {
  return InSquare("open box", DrawOpenBox);
}

Picture WhirlingBox() {
  return InSquare("whirling box", [](Painter& painter) {
    for (float from : {0.f, 120.f, 240.f})
      painter.Arc({150, 150}, 146, 9, from, 90, kBrass.WithAlpha(0), kBrass);
    // Brings the box to the middle, so that it turns on the spot: it spans 92 to 288 in height,
    // and its middle of 190 becomes 190 * 0.75 + 8, about 150.
    strokes::Pose smaller(painter, {37, 8}, 0, {0.75f, 0.75f});
    DrawClosedBox(painter);
  });
}

// ---- prizes

// Rows of one, two, three and four, as far as they are needed; the lower ones lie in front.
Picture Pile(const Picture& one, int count) {
  // Comes before the name is built, so a count of 0 or 12 shares the sprite of 1 or 10.
  count = std::clamp(count, 1, 10);
  return InSquare("pile of " + std::to_string(count) + " " + one->name, [one, count](Painter& painter) {
    int rows = count > 6 ? 4 : count > 3 ? 3 : count > 1 ? 2 : 1;
    float size = 300 / (0.9f + 0.45f * float(rows)), step = size * 0.6f, rise = size * 0.42f;
    // Places left empty, taken from the top. Five need three rows with six places, so the top one
    // is skipped and rows of two and three remain.
    int missing = rows * (rows + 1) / 2 - count;
    for (int row = 0; row < rows; ++row)
      for (int i = 0; i <= row; ++i) {
        if (missing-- > 0) continue;
        Vector2 center{150 + (float(i) - float(row) / 2) * step,
                       150 + (float(row) - float(rows - 1) / 2) * rise};
        painter.Glow(center + Vector2{0, size * 0.04f}, size * 0.68f, kShadow.WithAlpha(0.45f));
        one->drawing(painter, {center.x - size / 2, center.y - size / 2, size, size});
      }
  });
}

Picture DiceSaver() {
  return InSquare("dice saver", [](Painter& painter) {
    {
      // The block ends the tilt, so that the badge below stands upright.
      strokes::Pose tilted(painter, {135, 135}, -12);
      dice::Draw(painter, {}, 200, dice::Face::Rolling);
    }
    painter.Disc({228, 230}, 60, kBrassDeepest, kBrassDeepest);
    painter.Disc({228, 225}, 60, kBrass, kBrassDark);
    painter.Disc({228, 225}, 50, Rgb(0x2F757B), Rgb(0x103840));
    painter.Icon(symbol::Time, {228, 225}, 62, kIcon, kIconLow);
  });
}

}  // namespace sprites
