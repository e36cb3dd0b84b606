/*
 * Draws a hero in layers: a later call covers what earlier ones painted, so the order of the calls
 * in Draw decides what is seen. The look chooses the shapes, and the level adds brass shoulders
 * from 2 and a halo from 3. The constructor turns the look's numbers into colours once, and the
 * layers derive their shades from these with Darker and Lighter. All the layers measure from the
 * face, so they fit together only through matching coordinates.
 */
#include "server/catalogue/heroes/figure.hpp"

#include "skin/palette.hpp"

namespace server::hero {

using engine::Color;
using engine::Rgb;
using engine::Vector2;
using namespace palette;

Color Darker(Color color, float by) {
  return Mix(color, Rgb(0x1B1420), by);
}

Color Lighter(Color color, float by) {
  return Mix(color, kIvory, by);
}

// Brush and look are kept as references, so both must live until Draw has returned.
Figure::Figure(Brush& brush, const Look& look, int level)
    : _brush(brush),
      _look(look),
      _level(level),
      _skin(Rgb(look.skin)),
      _hair(Rgb(look.hair)),
      _cloth(Rgb(look.cloth)),
      _trim(Rgb(look.trim)),
      _eyes(Rgb(look.eyes)) {}

void Figure::Draw() {
  Halo();
  Held();
  BehindHead();
  Body();
  switch (_look.kind) {
    case Kind::Human:
      Human();
      break;
    case Kind::Wolf:
      Wolf();
      break;
    case Kind::Raven:
      Raven();
      break;
    case Kind::Cat:
      Cat();
      break;
    case Kind::Merrow:
      Merrow();
      break;
    case Kind::Sylvan:
      Sylvan();
      break;
  }
  OnHead();
}

void Figure::Halo() {
  if (_level < 3) return;
  _brush.Glow({0, -4}, 58, Rgb(0xFFE6A8, 70));
  _brush.Ring({0, -4}, 37, 1.8f, kBrass, kBrassLow);
}

void Figure::Held() {
  if (!_look.held) return;
  const float turn = _look.held == U'➳' ? -62 : _look.held == U'\U0001F5E1' ? -38 : -8;  // so that it stands
  const Vector2 place{29, -1};
  // The dark copy goes first, slightly larger and shifted right and down, so that a shadow shows
  // around the light one.
  _brush.Icon(_look.held, place + Vector2{1, 1.5f}, 45, Darker(_trim, 0.75f), Darker(_trim, 0.8f), turn);
  _brush.Icon(_look.held, place, 44, kIvory, _trim, turn);
}

void Figure::BehindHead() {
  if (_look.gear == Gear::Hood) {
    _brush.Even({{0, -37}, {0, -37}, {15, -31}, {27, -12}, {29, 12}, {22, 32}, {0, 36}},
                Lighter(_cloth, 0.3f), _cloth);
    // The smaller, darker outline leaves a rim of the lighter one visible, which reads as the
    // inside of the hood.
    _brush.Even({{0, -27}, {12, -24}, {22, -8}, {23, 12}, {18, 28}, {0, 32}}, Darker(_cloth, 0.6f),
                Darker(_cloth, 0.75f));
  }
  // Bearded humans get no long hair here. For the others it is painted after the hood, so it lies
  // inside it.
  if (_look.kind == Kind::Human && !_look.beard)
    _brush.Even({{0, -27}, {14, -25}, {24, -12}, {25, 8}, {27, 28}, {20, 44}, {0, 40}}, _hair, Darker(_hair));
  if (_look.kind == Kind::Merrow)
    _brush.Even({{0, -26}, {16, -24}, {25, -8}, {22, 10}, {29, 26}, {22, 46}, {0, 40}}, _hair,
                Darker(_hair, 0.2f));
}

void Figure::Body() {
  _brush.Even({{0, 20}, {10, 25}, {28, 31}, {41, 42}, {47, 62}, {49, 110}, {49, 110}, {0, 110}}, _cloth,
              Darker(_cloth, 0.6f));
  _brush.Even({{0, 46}, {0, 46}, {8, 56}, {11, 110}, {11, 110}, {0, 110}}, Lighter(_cloth, 0.22f),
              Darker(_cloth, 0.45f));
  _brush.Twice({{20, 29}, {33, 31}, {43, 42}, {45, 56}, {34, 52}, {24, 42}}, Lighter(_trim, 0.1f),
               Darker(_trim, 0.45f));
  if (_level > 1) {  // brass on the shoulders
    _brush.Twice({{21, 31}, {33, 33}, {41, 42}, {43, 53}, {34, 49}, {25, 41}}, kBrass, kBrassDark);
    // Cloth inside the brass outline leaves only a narrow border of metal.
    _brush.Twice({{23, 33}, {33, 35}, {39, 43}, {41, 50}, {34, 47}, {27, 40}}, Lighter(_cloth, 0.3f),
                 Darker(_cloth, 0.2f));
  }
  _brush.Even({{0, 12}, {7, 12}, {9, 27}, {0, 40}, {0, 40}}, Darker(_skin, 0.25f), Darker(_skin, 0.45f));
  _brush.Twice({{8, 22}, {8, 22}, {16, 28}, {2, 50}, {2, 50}, {-1, 40}}, _trim, Darker(_trim, 0.4f));
  _brush.Dot({0, 47}, 5, kBrass, kBrassDark);
  _brush.Dot({0, 47}, 3, _eyes, Darker(_eyes));
}

}  // namespace server::hero
