/*
 * Makes both marks through one helper; they differ in recipe, ink and the room kept for a tail.
 * The brass one is drawn from a fold, two tails that leave a notch, and a band.
 */
#include "skin/blocks/ribbon.hpp"

#include "skin/palette.hpp"

namespace skin {

using engine::Vector2;
using namespace palette;

static void DrawRibbon(engine::Painter& painter, engine::Rect r, engine::State) {
  constexpr float kFold = 10, kNotch = 16;
  float middle = r.height / 2, notch = r.width - kNotch;
  // The band's colour at half its height, so that the two tails blend where they meet.
  Color half = Mix(kBrass, kBrassLow, 0.5f);
  auto triangle = [&](Vector2 a, Vector2 b, Vector2 c, Color colorA, Color colorB, Color colorC) {
    Vector2 corners[] = {a, b, c};
    Color colors[] = {colorA, colorB, colorC};
    painter.Polygon(corners, colors, 3);
  };
  painter.Shadow({0, 5, notch, r.height}, 4, 10, kShadow.WithAlpha(0.5f));
  triangle({0, r.height - 1}, {kFold, r.height - 1}, {kFold, r.height + kFold}, kBrassDark, kBrassDeepest,
           kBrassDeepest);
  // The tails reach 2 under the band and 3 past the middle, which leaves no seam; the band comes
  // last and covers the 2.
  triangle({notch - 2, 0}, {r.width, 0}, {notch - 2, middle + 3}, kBrass, kBrass, half);
  triangle({notch - 2, r.height}, {r.width, r.height}, {notch - 2, middle - 3}, kBrassLow, kBrassLow, half);
  painter.Fill({0, 0, notch, r.height}, kBrass, kBrass, kBrassLow, kBrassLow);
}

static Ribbon MakeBand(Parent parent, const Place& place, engine::Recipe recipe, float tail, Color ink,
                       const Words& words) {
  // The height is 48 whatever the place says.
  Shape* band = Surface(parent, {place.x, place.y, place.w, 48, place.keep}, recipe);
  band->SetTakesTaps(false);
  return {band->Owner(),
          Label(band, {12, 0, -12 - tail, 0}, {engine::Font::Black, 28, ink}, words, Align::Center)};
}

Ribbon MakeRibbon(Parent parent, const Place& place, const Words& words) {
  return MakeBand(parent, place, DrawRibbon, 12, kInkOnBrass, words);
}

Ribbon MakeNewMark(Parent parent, const Place& place, const Words& words) {
  return MakeBand(parent, place, look::Badge, 0, kWhite, words);
}

}  // namespace skin
