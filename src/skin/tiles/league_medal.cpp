/*
 * Draws a league's medal and puts its parts together. The face paints a metal disc with a dark
 * hollow, and the drawn emblem in it as long as that is shown. MakeLeagueMedal adds an empty group
 * over the hollow for the league's picture, and AddPoints hangs a plate with a star and a text on
 * the lower edge. The face's measures are meant for a width of 400 and scaled by k, while the
 * plate keeps its size.
 */
#include "skin/tiles/league_medal.hpp"

#include "skin/blocks/icon.hpp"
#include "skin/blocks/icon_and_words.hpp"
#include "skin/scenery.hpp"

namespace skin {

using engine::Painter;
using engine::Rect;
using engine::Vector2;
using namespace palette;

namespace {
struct MetalLook {
  Color light, middle, dark;
};
}  // namespace

// Indexed by MedalFace::Metal, so the rows must keep the order of that enum, and a new metal needs
// its row here.
static constexpr MetalLook kMetals[] = {{Rgb(0xF6D2A8), Rgb(0xB9773F), Rgb(0x6A3E1C)},
                                        {Rgb(0xFDFEFB), Rgb(0xA9BBBC), Rgb(0x5E777B)},
                                        {Rgb(0xFFF3C9), Rgb(0xDDAE58), Rgb(0x8F6429)},
                                        {Rgb(0xF0E0FF), Rgb(0x9A6BE0), Rgb(0x44307E)}};

// Each sign is drawn first as a dark copy a little lower, its shadow. The shield comes once more
// at 176 instead of 206, which leaves a metal edge around the blue-green.
static void DrawLeagueEmblem(Painter& painter, Vector2 center, float k, const MetalLook& metal) {
  Vector2 up = center - Vector2{0, 14 * k};
  painter.Icon(symbol::Clan, up + Vector2{0, 12 * k}, 206 * k, Rgb(0x041215, 45));
  painter.Icon(symbol::Clan, up, 206 * k, metal.light, metal.middle);
  painter.Icon(symbol::Clan, up, 176 * k, Rgb(0x2C7C84), Rgb(0x12464F));
  painter.Icon(U'♛', up + Vector2{0, 6 * k}, 106 * k, Rgb(0x06181C, 50));
  painter.Icon(U'♛', up, 106 * k, kWhite, Mix(metal.light, metal.middle, 0.6f));
}

void MedalFace::OnDraw(Painter& painter, Rect own) {
  GreyLook look(painter, _grey, _opacity, _color);
  const MetalLook& metal = kMetals[int(_metal)];
  // Only the width counts, so the face should be square. A width of 200 gives a k of 0.5 and
  // halves each measure below.
  float radius = own.width / 2, k = radius / 200;
  Vector2 center{radius, radius};
  painter.Shadow({0, 24 * k, own.width, own.width}, radius, 44 * k, Rgb(0x140F08, 45));
  painter.Disc(center + Vector2{0, 6 * k}, radius, metal.dark, metal.dark);
  painter.Disc(center, radius, metal.light, metal.middle);
  painter.Ring(center, radius, 4 * k, kWhite.WithAlpha(0.9f), kWhite.WithAlpha(0));
  painter.Ring(center, 186 * k, 3 * k, metal.dark.WithAlpha(0.5f), kWhite.WithAlpha(0.5f));
  // The hollow leaves a metal rim of 30 in 200, and the rays end at 166, just short of its edge.
  painter.Disc(center, 170 * k, Rgb(0x0B2B33), Rgb(0x23717A));
  painter.Ring(center, 170 * k, 5 * k, kBlack.WithAlpha(0.45f), kWhite.WithAlpha(0.45f));
  scenery::DrawRays(painter, center, 20 * k, 166 * k, 24, 0, Rgb(0xD5FFF2, 22));
  if (_emblem) DrawLeagueEmblem(painter, center, k, metal);
}

static void DrawPointsPlate(Painter& painter, Rect r, engine::State) {
  float radius = r.height / 2;
  painter.Shadow({0, 8, r.width, r.height}, radius, 18, Rgb(0x06181C, 50));
  painter.Box({0, 5, r.width, r.height}, radius, kBrassDeepest);
  painter.Box(r, radius, kBrass, Rgb(0xC98F37));
  painter.Outline(r, radius, 3, kWhite.WithAlpha(0.7f), kWhite.WithAlpha(0));
  // The radius shrinks by the same 7 as the box, so both curves keep one centre: 38 outside and 31
  // inside for a plate 76 high.
  painter.Outline({7, 7, r.width - 14, r.height - 14}, radius - 7, 2, Rgb(0x6A4313, 35));
}

Text* LeagueMedal::AddPoints() const {
  float size = face->Owner()->Size().x;
  // Centred, and hanging 18 below the face: at a size of 400 it goes from 342 to 418.
  Shape* plate = Surface(face, {size / 2 - 125, size - 58, 250, 76}, DrawPointsPlate);
  Text* text = Label(plate, {}, {engine::Font::Black, 42, kInkOnBrass}, {}, Align::Center);
  auto* star = MakeIcon(plate, {}, symbol::Points, Rgb(0x5B3508), Rgb(0x5B3508));
  star->Owner()->SetLocalScale({0.82f, 0.82f, 1});
  // IconAndWords works on both, so the text and the star have to exist before it is added.
  plate->Owner()->AddWith<IconAndWords>([&](IconAndWords& both) { both._text = text, both._icon = star; });
  return text;
}

LeagueMedal MakeLeagueMedal(Parent parent, const Place& place) {
  auto* face = engine::Make<MedalFace>(parent, place, "medal");
  // A face 400 wide gets a rim of 68, which leaves 264 for the picture. It is not worked out again
  // if the face changes its size.
  float rim = face->Owner()->Size().x * 0.17f;
  return {face, engine::Group(face, {rim, rim, -rim, -rim}, "picture")};
}

}  // namespace skin
