/*
 * Paints the six kinds of head from a few shared parts. Each kind first paints what sticks out
 * from behind the head, such as ears, fins or antlers, then calls Head for the face and its shade,
 * and then adds markings, eyes and mouth or beak on top. Eyes, Brows and Leaf take their measures
 * as arguments, so the kinds differ mainly in numbers. Loops over side -1 and 1 mirror small parts
 * in the way Even and Twice mirror outlines.
 */
#include <cmath>

#include "server/catalogue/heroes/figure.hpp"
#include "skin/palette.hpp"

namespace server::hero {

using engine::Color;
using engine::Rgb;
using engine::Vector2;
using namespace palette;

static constexpr Color kDark = Rgb(0x1B1420);

// Everything scales with size, and slanted lifts only the outer corner. With size 4 the rise is
// 1.8, so the outer corner lies 3 above y while the inner one stays 0.4 below it. The layers must
// go from white to iris to pupil to gleam, since each covers part of the one before.
void Figure::Eyes(float apart, float y, float size, bool slanted) {
  float rise = slanted ? size * 0.45f : 0;
  for (float side : {-1.f, 1.f}) {
    // Here x runs away from the nose and up is positive, against the picture's Y. With apart 7.5
    // and size 3.6, x 1.2 gives 11.82 at the right and -11.82 at the left.
    auto at = [&](float x, float up) { return Vector2{side * (apart + x * size), y - up * size}; };
    _brush.Shape({at(-1.2f, -0.1f), at(-1.2f, -0.1f), at(-0.2f, 0.75f), at(1.2f, 0.3f) - Vector2{0, rise},
                  at(1.2f, 0.3f) - Vector2{0, rise}, at(0.3f, -0.55f)},
                 kIvory, kIconLow);
    _brush.Dot({side * apart, y - 0.05f * size}, size * 0.62f, _eyes, Darker(_eyes, 0.2f));
    _brush.Dot({side * apart, y - 0.05f * size}, size * 0.3f, kDark);
    // Not mirrored: the gleam lies right of the centre in both eyes, as from a single light.
    _brush.Dot({side * apart + 0.25f * size, y - 0.3f * size}, size * 0.18f, kWhite);
  }
}

// A positive frown lowers the inner ends and lifts the outer ones by 0.6 of it. For a bearded
// human, y -6.5 and frown 1.6 put the inner end at -4.9 and the outer one at -7.46.
void Figure::Brows(float apart, float y, float thickness, Color color, float frown) {
  for (float side : {-1.f, 1.f})
    _brush.Line({side * (apart - 5), y + frown}, {side * (apart + 4.5f), y - frown * 0.6f}, thickness, color);
}

void Figure::Head(const Brush::Outline& right, Color top, Color bottom, const Brush::Outline& shadeEdge) {
  _brush.Even(right, top, bottom);
  // The first and the last point are each given twice, so the shade has corners at the top and at
  // the chin, where it turns back. From the chin it follows shadeEdge up, or closes straight along
  // the middle when that is empty. The outline must have at least one point, because front and
  // back are read.
  Brush::Outline shade{right.front()};
  shade.insert(shade.end(), right.begin(), right.end());
  shade.push_back(right.back());
  shade.insert(shade.end(), shadeEdge.begin(), shadeEdge.end());
  // The shade is taken from the skin whatever colours the face was given, and its low alpha lets
  // them show through.
  _brush.Shape(shade, Darker(_skin, 0.5f).WithAlpha(0.28f), Darker(_skin, 0.6f).WithAlpha(0.34f));
}

void Figure::Human() {
  _brush.Dot({-18, 3}, 4, _skin, Darker(_skin, 0.2f));
  // The right ear is darker than the left one, to agree with the shade that Head lays over the
  // right half.
  _brush.Dot({18, 3}, 4, Darker(_skin, 0.1f), Darker(_skin, 0.3f));
  Head({{0, -22}, {12, -20}, {18.5f, -8}, {17.5f, 6}, {11, 17}, {4, 22}, {0, 22.5f}}, Lighter(_skin, 0.15f),
       _skin, {{3, 8}, {-1, 0}});
  for (float side : {-1.f, 1.f}) _brush.Glow({side * 10, 8}, 7, Rgb(0xE0503A, 30));
  Eyes(7.5f, 0, 3.6f, false);
  Brows(7.5f, -6.5f, 1.7f, Darker(_hair, 0.3f), _look.beard ? 1.6f : 0.4f);
  _brush.Line({-0.5f, 7}, {1.5f, 7.3f}, 1.3f, Darker(_skin, 0.4f).WithAlpha(0.7f));
  // A beard replaces the mouth and the front locks. BehindHead tests the same flag to leave out
  // the long hair, so both places must agree.
  if (_look.beard) {
    _brush.Even({{0, 9}, {6, 8}, {17, 2}, {17, 2}, {19, 16}, {13, 30}, {0, 40}, {0, 40}}, _hair,
                Darker(_hair, 0.4f));
    _brush.Even({{0, 8}, {6, 9}, {12, 14}, {6, 14}, {0, 12}}, Lighter(_hair, 0.15f), _hair);
  } else {
    _brush.Shape({{-4.5f, 13}, {-4.5f, 13}, {0, 13.6f}, {4.5f, 12.6f}, {4.5f, 12.6f}, {0, 16}}, Rgb(0xA8423A),
                 Rgb(0x8A2D2A));
    _brush.Shape({{-2, -25}, {-2, -25}, {10, -24}, {20, -12}, {19, 4}, {19, 4}, {14, -8}, {4, -14}},
                 Lighter(_hair, 0.12f), _hair);
    // The locks overlap between x -2 and 2, so no gap shows at the parting. The left one is
    // painted last and lighter, on the side away from the shade.
    _brush.Shape({{2, -25}, {2, -25}, {-12, -24}, {-20, -12}, {-19, 6}, {-19, 6}, {-14, -6}, {-2, -13}},
                 Lighter(_hair, 0.22f), _hair);
  }
}

void Figure::Wolf() {
  // All three corners are doubled, which keeps the ears pointed. Head comes later and hides their
  // lower ends.
  _brush.Twice({{5, -19}, {5, -19}, {17, -38}, {17, -38}, {22, -12}, {22, -12}}, _hair, Darker(_hair));
  _brush.Twice({{10, -18}, {10, -18}, {16, -31}, {16, -31}, {19, -14}, {19, -14}}, Rgb(0xC98A7A),
               Rgb(0x8A4A48));
  Head({{0, -22},
        {12, -19},
        {20, -8},
        {27, 8},
        {27, 8},
        {19, 11},
        {20, 18},
        {20, 18},
        {10, 18},
        {5, 26},
        {0, 27}},
       Lighter(_skin, 0.1f), Darker(_skin, 0.1f), {{1, 2}});
  _brush.Even({{0, -22}, {0, -22}, {5, -14}, {4, -2}, {9, 8}, {9, 18}, {4, 25}, {0, 26}}, _hair,
              Lighter(_skin, 0.55f));
  _brush.Even({{0, 2}, {5, 6}, {10, 14}, {7, 22}, {0, 26}}, Lighter(_skin, 0.65f), Lighter(_skin, 0.35f));
  _brush.Even({{0, 9}, {4.5f, 9.5f}, {3, 13.5f}, {0, 15}}, Rgb(0x3A2E36), kDark);
  _brush.Line({0, 14}, {0, 18}, 1.1f, kDark);
  // The line from the nose splits at {0, 18} into the two halves of the mouth, so its end and
  // these starts must stay together.
  for (float side : {-1.f, 1.f}) _brush.Line({0, 18}, {side * 5, 20}, 1.1f, kDark);
  Eyes(9, -2, 3.4f, true);
  Brows(9, -7.5f, 2.2f, Darker(_hair, 0.3f), 1.8f);
}

void Figure::Raven() {
  _brush.Twice({{6, -20}, {6, -20}, {13, -35}, {13, -35}, {17, -16}}, _hair, _skin);
  _brush.Even({{0, -33}, {0, -33}, {5, -20}, {0, -16}}, Lighter(_skin, 0.2f), _skin);
  Head({{0, -23}, {13, -20}, {21, -7}, {20, 8}, {24, 20}, {24, 20}, {14, 19}, {12, 29}, {12, 29}, {0, 26}},
       Lighter(_skin, 0.12f), _hair);
  for (float side : {-1.f, 1.f})
    _brush.Dot({side * 9.5f, -3}, 7.5f, Lighter(_skin, 0.45f), Lighter(_skin, 0.15f));
  Eyes(9.5f, -3, 4.6f, false);
  Brows(9.5f, -10, 2.4f, _hair, 2);
  // The beak comes after the eyes because it overlaps the inner edges of the light patches round
  // them.
  _brush.Even({{0, -5}, {0, -5}, {5.5f, 1}, {6, 7}, {0, 25}, {0, 25}}, Rgb(0xF6C768), Rgb(0xC9812E));
  // The right half is painted once more in darker browns, since the shade from Head already lies
  // beneath the beak.
  _brush.Shape({{0, -5}, {0, -5}, {5.5f, 1}, {6, 7}, {0, 25}, {0, 25}}, Rgb(0xB5692A, 55), Rgb(0x7A3A16, 70));
}

void Figure::Cat() {
  _brush.Twice({{4, -19}, {4, -19}, {18, -36}, {18, -36}, {23, -8}, {23, -8}}, _skin, Darker(_skin, 0.2f));
  _brush.Twice({{9, -18}, {9, -18}, {17, -29}, {17, -29}, {19, -12}, {19, -12}}, Rgb(0xE9A58E),
               Rgb(0xB5645A));
  Head({{0, -21}, {12, -19}, {21, -8}, {24, 6}, {24, 6}, {21, 10}, {22, 15}, {22, 15}, {12, 20}, {0, 22}},
       Lighter(_skin, 0.14f), _skin);
  for (float x : {0.f, -6.f, 6.f})
    _brush.Shape({{x, -10}, {x, -10}, {x + 1.7f, -18}, {x, -21}, {x - 1.7f, -18}}, _hair);
  _brush.Twice({{24, 2}, {24, 2}, {16, 3.5f}, {24, 5}, {24, 5}}, _hair);
  _brush.Twice({{0, 7}, {6, 7}, {9, 12}, {5, 17}, {0, 16}}, kIvory, Lighter(_skin, 0.6f));
  _brush.Even({{0, 5.5f}, {3.2f, 5.5f}, {1.8f, 8.5f}, {0, 9.6f}}, Rgb(0xD9786E), Rgb(0xA84848));
  _brush.Line({0, 9}, {0, 12}, 0.9f, Darker(_hair, 0.5f));
  for (float side : {-1.f, 1.f}) {
    _brush.Line({0, 12}, {side * 4, 13.5f}, 0.9f, Darker(_hair, 0.5f));
    // The whiskers fan out: for rise -2 the line climbs from 11.4 to 8.4, for rise 4 it drops from
    // 13.2 to 16.2.
    for (float rise : {-2.f, 1.f, 4.f})
      _brush.Line({side * 9, 12 + rise * 0.3f}, {side * 25, 11 + rise * 1.3f}, 0.5f, kIvory.WithAlpha(0.8f));
  }
  Eyes(9.5f, -2, 4.6f, true);
}

void Figure::Merrow() {
  // The fins start at x 15, inside the edge of the head, so that Head covers where they join.
  _brush.Twice({{15, -6},
                {15, -6},
                {32, -18},
                {32, -18},
                {27, -6},
                {33, 1},
                {33, 1},
                {25, 4},
                {28, 12},
                {28, 12},
                {15, 8},
                {15, 8}},
               Lighter(_hair, 0.45f), _hair);
  Head({{0, -22}, {12, -20}, {18, -8}, {17, 6}, {10, 17}, {3, 22.5f}, {0, 23}}, Lighter(_skin, 0.25f), _skin,
       {{3, 8}, {-1, 0}});
  for (float side : {-1.f, 1.f})
    for (float row : {0.f, 1.f, 2.f})
      _brush.Dot({side * (12.5f - row * 1.6f), 6 + row * 2.6f}, 1, Lighter(_skin, 0.7f));
  Eyes(7.5f, 0, 4.2f, true);
  Brows(7.5f, -7, 1.3f, _hair, 0.2f);
  _brush.Shape({{-3.6f, 13.2f}, {-3.6f, 13.2f}, {0, 13.8f}, {3.6f, 13}, {3.6f, 13}, {0, 15.8f}},
               Darker(_hair, 0.1f));
  _brush.Shape({{0, -26}, {0, -26}, {14, -23}, {21, -9}, {19, 8}, {19, 8}, {14, -6}, {3, -13}},
               Lighter(_hair, 0.15f), _hair);
  _brush.Shape({{2, -26}, {2, -26}, {-14, -23}, {-21, -9}, {-19, 8}, {-19, 8}, {-13, -5}, {-2, -12}},
               Lighter(_hair, 0.3f), _hair);
}

void Figure::Leaf(Vector2 from, Vector2 to, Color color) {
  // Side is the way turned by a right angle and shortened, so a leaf's width grows with its
  // length. From {0, 0} to {10, 0} the widest place is at x 4.5 and reaches 2.6 to either side.
  // Both ends are doubled below and therefore pointed.
  Vector2 way = to - from, side = Vector2{-way.y, way.x} * 0.26f, middle = from + way * 0.45f;
  _brush.Shape({from, from, middle + side, to, to, middle - side}, Lighter(color, 0.2f), Darker(color, 0.2f));
  _brush.Line(from, from + way * 0.8f, 0.6f, Darker(color, 0.4f));
}

void Figure::Sylvan() {
  for (float side : {-1.f, 1.f}) {  // antlers of wood
    Color wood = Rgb(0x7A5636);
    _brush.Line({side * 9, -18}, {side * 17, -33}, 2.6f, wood);
    _brush.Line({side * 17, -33}, {side * 15, -42}, 2, wood);
    _brush.Line({side * 14.5f, -28}, {side * 25, -36}, 2, wood);
    Leaf({side * 25, -36}, {side * 32, -40}, _hair);
    Leaf({side * 15, -42}, {side * 20, -48}, _hair);
  }
  _brush.Twice({{15, -3}, {15, -3}, {32, -10}, {32, -10}, {24, 3}, {16, 7}}, _skin, Darker(_skin, 0.25f));
  for (int i = 0; i < 9; ++i) {
    // Nine leaves spread from -1.44 to 1.44 radians, where 0 points straight up and the cosine is
    // negated because Y runs down. The middle one goes from {0, -15} to {0, -24}. Head is painted
    // afterwards from -20 down, so only its tip stays visible.
    float angle = (float(i) - 4) * 0.36f;
    Leaf({std::sin(angle) * 13, -std::cos(angle) * 13 - 2}, {std::sin(angle) * 28, -std::cos(angle) * 27 + 3},
         _hair);
  }
  Head({{0, -20}, {12, -18}, {18, -6}, {16, 8}, {9, 18}, {0, 24}}, Lighter(_skin, 0.2f), _skin,
       {{3, 8}, {-1, 0}});
  for (int i = 0; i < 5; ++i) {
    float angle = (float(i) - 2) * 0.42f;
    // These five come after Head and hang over the forehead: the middle one starts at {0, -21} and
    // ends lower, at {0, -10}.
    Leaf({std::sin(angle) * 9, -std::cos(angle) * 22 + 1}, {std::sin(angle) * 20, -std::cos(angle) * 11 + 1},
         Lighter(_hair, 0.1f));
  }
  Eyes(7.8f, 1, 4, true);
  _brush.Line({-0.6f, 8}, {1, 8.2f}, 1.2f, Darker(_skin, 0.4f));
  _brush.Line({-3.5f, 14}, {3.5f, 13.6f}, 1.3f, Darker(_skin, 0.55f));
}

}  // namespace server::hero
