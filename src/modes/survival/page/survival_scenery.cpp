#include "modes/survival/page/survival_scenery.hpp"

#include "skin/palette.hpp"
#include "skin/scenery.hpp"

namespace zolvek::ui::survival {

using engine::Color;
using engine::Painter;
using engine::Rect;
using engine::Rgb;
using engine::State;
using engine::Vector2;

static void DrawNightSky(Painter& painter, Rect r) {
  scenery::DrawSky(painter, r,
                   {{0, Rgb(0x0A1226)}, {0.2f, Rgb(0x152C48)}, {0.38f, Rgb(0x2F5F74)}, {1, Rgb(0x081E24)}});
  for (int star = 0; star < 90; ++star) {
    Color light = Rgb(0xE9F4FF, 20 + 60 * scenery::Chance(3 * star));
    Vector2 at{r.width * scenery::Chance(3 * star + 1), r.height * 0.36f * scenery::Chance(3 * star + 2)};
    painter.Disc(at, star % 7 ? 1.6f : 2.8f, light, light);
  }
}

void DrawNightHills(Painter& painter, Rect r, State) {
  float down = (r.height - 1920) / 2;  // what stands on them keeps to the middle
  scenery::Ridge far{690 + down, 190, 480, 31, Rgb(0x24495F), Rgb(0x1A3B4E)};
  scenery::Ridge middle{740 + down, 110, 380, 14, Rgb(0x16384A), Rgb(0x102E3C)};
  scenery::Ridge near{770 + down, 30, 700, 3, Rgb(0x0F2C35), Rgb(0x07191F)};
  DrawNightSky(painter, r);
  scenery::DrawRidge(painter, r.width, far, 1000 + down);
  scenery::DrawRidge(painter, r.width, middle, 1000 + down);
  scenery::DrawFirs(painter, r.width, middle, 78, 38, Rgb(0x112F3F));
  scenery::DrawRidge(painter, r.width, near, r.height);
  painter.Noise(r, 0.03f);
}

static void DrawTriangle(Painter& painter, Vector2 top, Vector2 left, Vector2 right, Color high, Color low) {
  Vector2 corners[] = {top, right, left};
  Color colors[] = {high, low, low};
  painter.Polygon(corners, colors, 3);
}

// Both stand on their foot, and are as high as given.
static void DrawTent(Painter& painter, Vector2 foot, float height) {
  auto at = [&](float x, float y) { return foot + Vector2{x, -y} * height; };
  painter.Line(at(-0.06f, 1.1f), at(0.04f, 0.93f), height * 0.028f, Rgb(0x8A6238));
  painter.Line(at(0.06f, 1.1f), at(-0.04f, 0.93f), height * 0.028f, Rgb(0x8A6238));
  DrawTriangle(painter, at(0, 1), at(-0.66f, 0), at(0.1f, 0), Rgb(0x8C6F58), Rgb(0x6B4630));
  DrawTriangle(painter, at(0, 1), at(-0.2f, 0), at(0.66f, 0), Rgb(0xC9B48E), Rgb(0xEBB06A));
  DrawTriangle(painter, at(0.06f, 0.66f), at(0, 0), at(0.4f, 0), Rgb(0x2A1A16), Rgb(0x4A2A1A));
}

static void DrawFlame(Painter& painter, Vector2 foot, float height, float lean, Color tip, Color heart) {
  float radius = height * 0.27f;
  Vector2 belly = foot - Vector2{0, radius};
  painter.Disc(belly, radius, heart, heart);
  DrawTriangle(painter, foot + Vector2{lean, -1} * height, belly + Vector2{-0.93f, -0.36f} * radius,
               belly + Vector2{0.93f, -0.36f} * radius, tip, heart);
}

static void DrawFire(Painter& painter, Vector2 foot, float height) {
  auto at = [&](float x, float y) { return foot + Vector2{x, -y} * height; };
  painter.Glow(at(0, 0.4f), height * 1.7f, Rgb(0xFF9A3D, 42));
  DrawFlame(painter, at(-0.17f, 0.08f), height * 0.62f, -0.2f, Rgb(0xE2472A), Rgb(0xF0702B));
  DrawFlame(painter, at(0.17f, 0.08f), height * 0.7f, 0.18f, Rgb(0xE2472A), Rgb(0xF0702B));
  DrawFlame(painter, at(0, 0.06f), height, -0.04f, Rgb(0xF0602B), Rgb(0xFFA23D));
  DrawFlame(painter, at(0, 0.08f), height * 0.56f, 0.05f, Rgb(0xFFCB5E), Rgb(0xFFF1B8));
  painter.Line(at(-0.44f, -0.02f), at(0.4f, 0.12f), height * 0.13f, Rgb(0x4E2F1A));
  painter.Line(at(0.44f, -0.02f), at(-0.4f, 0.12f), height * 0.13f, Rgb(0x74482A));
  for (int spark = 0; spark < 7; ++spark)
    painter.Disc(at(scenery::Chance(40 + spark) * 0.7f - 0.35f, 0.95f + 0.09f * float(spark)),
                 height * 0.016f, palette::kBrass, palette::kCoral);
}

void DrawCamp(Painter& painter, Rect r, State) {
  float ground = r.height * 0.9f;
  painter.Glow({r.width * 0.58f, ground}, {r.width * 0.62f, r.height * 0.22f}, Rgb(0xE98F3C, 46));
  DrawTent(painter, {r.width * 0.33f, ground - r.height * 0.03f}, r.height * 0.76f);
  DrawFire(painter, {r.width * 0.76f, ground}, r.height * 0.46f);
}

void DrawNightPanel(Painter& painter, Rect r, State) {
  painter.Box(r, 32, Rgb(0x1B4A58, 62), Rgb(0x123640, 62));
  painter.Outline(r, 32, 2.5f, Rgb(0xD9F5EA, 26), Rgb(0xD9F5EA, 5));
}

}  // namespace zolvek::ui::survival
