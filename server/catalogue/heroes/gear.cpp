/*
 * Paints what the hero wears on the head, as the last layer, so it covers hair, brows and
 * forehead. The same coordinates serve all six kinds, whose heads begin between -20 and -23.
 * Symmetrical pieces go through Even or Twice, leaning ones such as the hat and the beret through
 * Shape. Within a case the order matters too: bands, stones and lenses come after what they sit
 * on.
 */
#include <cmath>

#include "server/catalogue/heroes/figure.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"

namespace server::hero {

using engine::Color;
using engine::Rgb;
using engine::Vector2;
using namespace palette;

void Figure::OnHead() {
  switch (_look.gear) {
    case Gear::Circlet:
      _brush.Even({{0, -13}, {10, -14}, {19, -10}, {19, -7.5f}, {10, -11}, {0, -10}}, kBrass, kBrassDark);
      _brush.Shape({{0, -17}, {0, -17}, {3.5f, -11.5f}, {0, -6}, {0, -6}, {-3.5f, -11.5f}},
                   Lighter(_cloth, 0.5f), _cloth);
      break;
    case Gear::Crown:
      // The doubled points make sharp tips at x 0, 13 and 21 with sharp notches between them.
      _brush.Even({{0, -37},
                   {0, -37},
                   {5, -26},
                   {5, -26},
                   {13, -34},
                   {13, -34},
                   {14, -24},
                   {14, -24},
                   {21, -28},
                   {21, -28},
                   {18, -15},
                   {18, -15},
                   {0, -18}},
                  kBrass, kBrassDark);
      // The beads sit on the middle tip and on the two next to it, so their heights must follow
      // the outline above.
      for (float x : {-13.f, 0.f, 13.f}) _brush.Dot({x, x == 0 ? -37.f : -34.f}, 2.2f, kIvory, _trim);
      _brush.Dot({0, -22}, 3, Lighter(_cloth, 0.4f), _cloth);
      break;
    case Gear::Helmet:
      // The lower edge rises to -9 above the eyes and falls to 7 in the middle, which leaves the
      // eyes free and covers the nose.
      _brush.Even({{0, -31}, {14, -28}, {23, -14}, {24, 2}, {24, 2}, {17, -6}, {6, -9}, {3, 4}, {0, 7}},
                  Lighter(_trim, 0.35f), Darker(_trim, 0.4f));
      _brush.Even({{0, -36}, {0, -36}, {3, -30}, {2.5f, -10}, {0, -8}}, kBrass, kBrassDark);
      break;
    case Gear::Hat:
      _brush.Shape({{16, -47}, {16, -47}, {13, -35}, {20, -20}, {0, -14}, {-20, -20}, {-11, -38}, {2, -46}},
                   Lighter(_cloth, 0.15f), Darker(_cloth, 0.2f));
      _brush.Even({{0, -22}, {22, -20}, {38, -12}, {38, -12}, {20, -11}, {0, -12}}, Lighter(_cloth, 0.2f),
                  Darker(_cloth, 0.4f));
      _brush.Even({{0, -25}, {19, -23}, {20, -18}, {0, -19}}, kBrass, kBrassDark);
      _brush.Icon(symbol::Star, {0, -32}, 10, kIvory, _trim);
      break;
    case Gear::Hood:
      // Only the front edge over the forehead; BehindHead has painted the rest of the hood.
      _brush.Even({{0, -37}, {0, -37}, {14, -31}, {25, -14}, {25, -14}, {12, -21}, {0, -23}},
                  Lighter(_cloth, 0.35f), Lighter(_cloth, 0.1f));
      break;
    case Gear::Plume:
      _brush.Shape({{-30, -17},
                    {-30, -17},
                    {-14, -24},
                    {-12, -34},
                    {8, -36},
                    {16, -24},
                    {32, -20},
                    {32, -20},
                    {16, -13},
                    {-12, -12}},
                   Lighter(_cloth, 0.15f), Darker(_cloth, 0.35f));
      _brush.Shape({{10, -22}, {10, -22}, {20, -40}, {40, -46}, {40, -46}, {34, -30}, {18, -22}}, kIvory,
                   _trim);
      _brush.Line({10, -22}, {35, -42}, 0.8f, Darker(_trim));
      _brush.Dot({10, -22}, 3, kBrass, kBrassDark);
      break;
    case Gear::Wings:
      _brush.Even({{0, -28}, {14, -25}, {21, -12}, {0, -15}}, kBrass, kBrassDark);
      _brush.Twice({{17, -17}, {17, -17}, {24, -34}, {36, -44}, {36, -44}, {36, -32}, {32, -22}, {22, -13}},
                   kIvory, Rgb(0xB9C7C4));
      break;
    case Gear::Leaves:
      for (int i = 0; i < 7; ++i) {
        // Seven blossoms from x -16.2 to 16.2. The square bends the row round the head: y is -15
        // in the middle and about -10.3 at the ends.
        float x = (float(i) - 3) * 5.4f;
        _brush.Dot({x, -15 + x * x * 0.018f}, 2.6f, Rgb(0xFFF3E0), Rgb(0xF0B8A8));
        _brush.Dot({x, -15 + x * x * 0.018f}, 1, kBrassLow);
      }
      break;
    case Gear::Ice:
      for (float x : {-14.f, -7.f, 0.f, 7.f, 14.f}) {
        // Outer spikes are shorter and lean outward: at x 0 the tip is at -46, at x 14 it is at
        // {18.2, -33.4}.
        float tip = -46 + std::abs(x) * 0.9f;
        _brush.Shape({{x * 1.3f, tip},
                      {x * 1.3f, tip},
                      {x + 4, -20},
                      {x + 4, -20},
                      {x, -13},
                      {x, -13},
                      {x - 4, -20},
                      {x - 4, -20}},
                     kWhite, Rgb(0x7FB4E0));
      }
      break;
    case Gear::Goggles:
      _brush.Even({{0, -17}, {10, -17}, {19, -12}, {19, -8}, {10, -12}, {0, -12}}, Rgb(0x5A3A22),
                  Rgb(0x3A2414));
      for (float side : {-1.f, 1.f}) {
        _brush.Dot({side * 7.5f, -14}, 6.4f, kBrass, kBrassDark);
        _brush.Dot({side * 7.5f, -14}, 4.6f, Rgb(0x9FE0E6), Rgb(0x2C7F83));
        // The offset of 2 is not multiplied by side, so both lenses gleam at their left.
        _brush.Line({side * 7.5f - 2, -15}, {side * 7.5f, -17}, 1, kWhite);
      }
      break;
    case Gear::Beret:
      _brush.Shape({{-22, -14}, {-26, -24}, {-10, -33}, {14, -30}, {22, -18}, {18, -12}, {0, -16}},
                   Lighter(_cloth, 0.2f), Darker(_cloth, 0.3f));
      // Centre and radius match the patch that Raven paints round its right eye; on another kind
      // the ring would sit beside the eye.
      _brush.Ring({9.5f, -3}, 7.5f, 1.3f, kBrass, kBrassDark);
      break;
    case Gear::None:
      break;
  }
}

}  // namespace server::hero
