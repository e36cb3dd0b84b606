/*
 * Paints the full-screen grounds of pages, fights and the home screen, and the veil behind popups.
 * The scenes are painted from back to front: a sky of several colours, then pattern or stars, then
 * ridges with their firs. The home sky and its hills are separate functions that HomeSky runs in
 * that order. On felt pages the ridges keep their distance from the bottom, while the home hills
 * scale with the height.
 */
#include "engine/render/painter.hpp"
#include "skin/home_scenery.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"

namespace look {

using namespace palette;
using scenery::Ridge;

static constexpr float kNoise = 0.035f;
static constexpr char32_t kOrnament = U'\U0001F66A';

static void Felt(Painter& painter, Rect r, Color top, Color middle, Color bottom) {
  scenery::DrawSky(painter, r, {{0, top}, {0.4f, middle}, {1, bottom}});
  // Runs one step past both edges so that the pattern leaves no bare strip: 1080 by 1920 takes 10
  // icons across and 17 down.
  for (float y = 0; y < r.height + 120; y += 120)
    for (float x = 0; x < r.width + 120; x += 120) painter.Icon(kOrnament, {x, y}, 124, Rgb(0xBFE6DC, 3.5f));
  painter.Glow({r.width / 2, 260}, 800, Rgb(0x49A39F, 22));
  painter.Noise(r, kNoise);
}

// Under a short list the country lies in the dusk.
void FeltPage(Painter& painter, Rect r, State) {
  Felt(painter, r, Rgb(0x174A52), Rgb(0x113A42), Rgb(0x081E24));
  // Measured from the bottom: a height of 1920 gives 1360 here and 1520 for the near ridge.
  Ridge far{r.height - 560, 130, 520, 11, Rgb(0x174A53), Rgb(0x123E47)};
  Ridge near{r.height - 400, 110, 300, 8, Rgb(0x0E343C), Rgb(0x071A20)};
  scenery::DrawRidge(painter, r.width, far, r.height - 200);
  scenery::DrawFirs(painter, r.width, far, 56, 30, Rgb(0x144049));
  scenery::DrawRidge(painter, r.width, near, r.height);
  scenery::DrawFirs(painter, r.width, near, 110, 46, Rgb(0x0D313A));
}

void FightTable(Painter& painter, Rect r, State) {
  Felt(painter, r, Rgb(0x4E2234), Rgb(0x153A43), Rgb(0x081E24));
}

static void Stars(Painter& painter, float width) {
  for (int i = 0; i < 70; ++i) {
    // Chance gets the star's number with another offset for each trait, so that height, light,
    // place and size don't follow one another.
    float y = 190 + scenery::Chance(i + 99) * 400;
    // Stars fade towards the horizon: the last factor is 1 at 190 and about 0.05 at 590.
    float light = (0.25f + 0.5f * scenery::Chance(i + 7)) * (1 - (y - 190) / 420);
    Color star = kWhite.WithAlpha(std::max(0.f, light));
    painter.Disc({scenery::Chance(i) * width, y}, 1.2f + 1.6f * scenery::Chance(i + 50), star, star);
  }
}

void BareHomeSky(Painter& painter, Rect r, State) {
  scenery::DrawSky(painter, r,
                   {{0, Rgb(0x0B2A33)},
                    {0.2f, Rgb(0x17555E)},
                    {0.38f, Rgb(0x5E9F92)},
                    {0.5f, Rgb(0xF3D49A)},
                    {0.6f, Rgb(0xE9B678)},
                    {1, Rgb(0x0A2229)}});
  Stars(painter, r.width);
}

void HomeHills(Painter& painter, Rect r, State) {
  float k = r.height / 1920;  // taller phones see the same hills, further down
  Ridge hills[] = {{930 * k, 230, 520, 11, Rgb(0x8FB59E), Rgb(0x6FA093)},
                   {1010 * k, 200, 430, 5, Rgb(0x4E8C88), Rgb(0x2E6B70)},
                   {1120 * k, 170, 360, 23, Rgb(0x1F5B62), Rgb(0x12404A)},
                   {1240 * k, 120, 300, 8, Rgb(0x0F3A43), Rgb(0x081E24)}};
  // Far ridges come first, so that each nearer one is painted over the one behind; the last goes
  // down to the bottom edge. With a height of 2400, k is 1.25 and the first ridge moves from 930
  // to 1162.5.
  scenery::DrawRidge(painter, r.width, hills[0], 1400 * k);
  scenery::DrawRidge(painter, r.width, hills[1], 1500 * k);
  scenery::DrawFirs(painter, r.width, hills[1], 46, 26, Rgb(0x3B777A));
  scenery::DrawRidge(painter, r.width, hills[2], 1600 * k);
  scenery::DrawFirs(painter, r.width, hills[2], 86, 36, Rgb(0x174E56));
  scenery::DrawRidge(painter, r.width, hills[3], r.height);
  scenery::DrawFirs(painter, r.width, hills[3], 130, 54, Rgb(0x0D323A));
  painter.Noise(r, kNoise);
}

void HomeSky(Painter& painter, Rect r, State state) {
  BareHomeSky(painter, r, state);
  HomeHills(painter, r, state);
}

void Dim(Painter& painter, Rect r, State) {
  // Fill takes a colour for each corner; four equal ones give a flat veil.
  Color dim = Rgb(0x04110F, 74);
  painter.Fill(r, dim, dim, dim, dim);
}

}  // namespace look
