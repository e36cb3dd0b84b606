#include "skin/scenery.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "skin/palette.hpp"

namespace scenery {

using palette::Mix;
using palette::Rgb;

float Chance(int seed) {
  uint32_t x = uint32_t(seed) * 2654435761u;
  x ^= x >> 15;
  x *= 2246822519u;
  x ^= x >> 13;
  x *= 3266489917u;
  x ^= x >> 16;
  return float(x & 0xffffff) / 16777216.f;
}

// Noise in five octaves, from about -1 to 1.
static float HillHeight(float x, int seed, float breadth) {
  float height = 0;
  for (int octave = 0; octave < 5; ++octave) {
    float position = x * float(1 << octave) / breadth + Chance(seed * 7 + octave) * 100;
    int left = int(std::floor(position));
    float t = position - float(left);
    t = t * t * (3 - 2 * t);
    int key = seed * 17 + octave * 977;
    float value = Chance(left * 131 + key) * (1 - t) + Chance((left + 1) * 131 + key) * t;
    height += (value - 0.5f) / float(1 << octave);
  }
  return height;
}

static float RidgeY(const Ridge& ridge, float x) {
  return ridge.y - ridge.height * HillHeight(x + float(ridge.seed) * 1000, ridge.seed, ridge.breadth);
}

void DrawRidge(Painter& painter, float width, const Ridge& ridge, float toY) {
  float step = std::max({3.f, width / 140, 3 / painter.PixelsPerUnit()});
  Color clear = ridge.top.WithAlpha(0);
  float y = RidgeY(ridge, 0);
  for (float x = 0; x < width; x += step) {
    float right = std::min(width, x + step), nextY = RidgeY(ridge, right);
    painter.Free({{x, y - 1}, {right, nextY - 1}, {right, nextY + 0.6f}, {x, y + 0.6f}},
                 {clear, clear, ridge.top, ridge.top});  // a soft edge
    painter.Free({{x, y + 0.6f}, {right, nextY + 0.6f}, {right, toY}, {x, toY}},
                 {ridge.top, ridge.top, ridge.bottom, ridge.bottom});
    y = nextY;
  }
}

void DrawFirs(Painter& painter, float width, const Ridge& ridge, float height, float distance, Color color) {
  Color colors[3] = {color, color, color};
  for (float x = 0; x < width; x += distance * (0.6f + 0.8f * Chance(int(x * 3) + ridge.seed))) {
    float size = Chance(int(x * 7) + ridge.seed * 3);
    if (HillHeight(x * 0.35f + float(ridge.seed) * 77, ridge.seed + 5, ridge.breadth) < -0.02f)
      continue;  // a clearing
    float foot = RidgeY(ridge, x) + 3, fir = height * (0.55f + 0.6f * size), half = fir * 0.2f;
    for (int branch = 0; branch < 3; ++branch) {
      float tip = foot - fir + fir * 0.24f * float(branch), spread = half * (0.55f + 0.25f * float(branch));
      Vector2 triangle[3] = {{x, tip}, {x + spread, tip + fir * 0.46f}, {x - spread, tip + fir * 0.46f}};
      painter.Polygon(triangle, colors, 3);
    }
    painter.Fill({x - 2, foot - fir * 0.3f, 4, fir * 0.3f + 8}, color, color, color, color);
  }
}

void DrawRays(Painter& painter, Vector2 center, float from, float to, int count, float turn, Color color) {
  Color clear = color.WithAlpha(0);
  float spread = std::numbers::pi_v<float> / float(count) * 0.5f;
  auto point = [&](float radius, float angle) {
    return Vector2{center.x + radius * std::cos(angle), center.y + radius * std::sin(angle)};
  };
  for (int i = 0; i < count; ++i) {
    float angle = (float(i) + turn) * 2 * std::numbers::pi_v<float> / float(count);
    painter.Free({point(from, angle - spread * 0.6f), point(from, angle + spread * 0.6f),
                  point(to, angle + spread), point(to, angle - spread)},
                 {color, color, clear, clear});
  }
}

void DrawSky(Painter& painter, Rect r, std::initializer_list<SkyBand> bands) {
  for (auto band = bands.begin(); band + 1 < bands.end(); ++band) {
    auto next = band + 1;
    Rect part{r.x, r.y + r.height * band->at, r.width, r.height * (next->at - band->at)};
    painter.Fill(part, band->color, band->color, next->color, next->color);
  }
}

static const Mood kMoods[8] = {{0x3A2C50, 0xB5606E, 0xF8CB9E, 0x8B5166, 0x291B33, 0xFFEBC8},
                               {0x0E4150, 0x2E8C92, 0xCFEBCB, 0x2D7077, 0x0A2A33, 0xF6FFE8},
                               {0x231C48, 0x5C4B96, 0xCDABD9, 0x4A3D7E, 0x16112E, 0xF4E6FF},
                               {0x10372B, 0x3D8056, 0xD8E3A0, 0x2E6345, 0x0B2318, 0xFCFFD6},
                               {0x34110F, 0x9F3A23, 0xF7AE62, 0x702B20, 0x1D0A0A, 0xFFE6B2},
                               {0x1D3A61, 0x5C92BE, 0xDFF0F6, 0x4A7AA6, 0x11243E, 0xFFFFFF},
                               {0x48311A, 0xB78341, 0xF8E2AA, 0x8B6231, 0x291A0E, 0xFFF8DE},
                               {0x0E1548, 0x3049A8, 0xF7C2B0, 0x343C8A, 0x0C0F33, 0xFFF3E0}};

const Mood& MoodOf(int id) {
  return kMoods[id & 7];
}

void DrawPortrait(Painter& painter, Rect r, int id, char32_t symbol, float symbolSize, float symbolY) {
  id &= 0xFFFF;  // a server may send any, and its multiples are seeds
  const Mood& mood = MoodOf(id);
  Color horizon = Rgb(mood.horizon), farHill = Rgb(mood.farHill), nearHill = Rgb(mood.nearHill),
        sun = Rgb(mood.sun);
  engine::Affine outside = painter.toPixels;
  engine::Clip clip = painter.clip;
  painter.toPixels = outside * engine::Affine{1, 0, 0, 1, r.x, r.y};
  painter.ClipTo({0, 0, r.width, r.height});
  float w = r.width, h = r.height;

  DrawSky(painter, {0, 0, w, h},
          {{0, Rgb(mood.top)}, {0.38f, Rgb(mood.middle)}, {0.66f, horizon}, {1, horizon}});
  bool left = Chance(id) < 0.5f;
  Vector2 center{w * ((left ? 0.24f : 0.66f) + 0.1f * Chance(id + 1)), h * (0.2f + 0.07f * Chance(id + 9))};
  float radius = w * (0.1f + 0.05f * Chance(id + 3));
  painter.Glow(center, w * 0.62f, sun.WithAlpha(0.55f));
  DrawRays(painter, center, radius * 1.2f, w * 1.1f, 12, Chance(id + 4), sun.WithAlpha(0.16f));
  painter.Disc(center, radius, sun.WithAlpha(0.8f), horizon.WithAlpha(0.75f));

  for (int i = 0; i < 3; ++i) {
    float nearness = float(i) / 2;
    Color hill = Mix(farHill, nearHill, nearness);
    Ridge ridge{h * (0.6f + 0.13f * float(i)),
                h * (0.2f - 0.03f * float(i)),
                w * (0.55f - 0.08f * float(i)),
                id * 5 + i * 31,
                Mix(hill, horizon, 0.38f * (1 - nearness)),
                Mix(hill, nearHill, 0.35f + 0.4f * nearness)};
    DrawRidge(painter, w, ridge, h);
    if (i == 1) DrawFirs(painter, w, ridge, h * 0.07f, w * 0.055f, Mix(hill, nearHill, 0.45f));
  }

  Vector2 middle{w / 2, h * symbolY};
  if (symbol != U' ') painter.Glow(middle, w * 0.62f, nearHill.WithAlpha(0.72f));
  painter.Icon(symbol, middle + Vector2{0, w * 0.022f}, w * symbolSize, nearHill.WithAlpha(0.75f));
  painter.Icon(symbol, middle, w * symbolSize, palette::kIcon, Mix(sun, horizon, 0.6f));
  painter.toPixels = outside;
  painter.clip = clip;
}

}  // namespace scenery
