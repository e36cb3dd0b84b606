// Shapes of any corners, and icons.
#include <algorithm>
#include <cmath>

#include "engine/render/atlas.hpp"
#include "engine/render/painter.hpp"
#include "engine/text/fonts.hpp"

namespace engine {

void Painter::Free(const Vector2 (&corners)[4], const Color (&colors)[4]) {
  const Region& white = Atlas::Current().White();
  Vector2 at{(white.x + 2) * kTexelU, (white.y + 2) * kTexelV}, uv[4] = {at, at, at, at};
  Quad(-1 - white.page, corners, uv, colors);
}

void Painter::Polygon(const Vector2* points, const Color* colors, int count) {
  constexpr int kMost = 64;
  if (count < 3 || count > kMost) return;
  Vector2 pixels[kMost], inner[kMost], outer[kMost];
  float area = 0;
  for (int i = 0; i < count; ++i) pixels[i] = toPixels(points[i]);
  for (int i = 0; i < count; ++i) {
    Vector2 a = pixels[i], b = pixels[(i + 1) % count];
    area += a.x * b.y - a.y * b.x;
  }
  auto outwards = [&](Vector2 a, Vector2 b) {
    Vector2 way = b - a;
    float length = std::max(way.Length(), 1e-3f);
    return Vector2{way.y, -way.x} * ((area > 0 ? 1.f : -1.f) / length);
  };
  // Half a pixel inside the edge it is whole, half a pixel outside it has faded.
  for (int i = 0; i < count; ++i) {
    Vector2 before = outwards(pixels[(i + count - 1) % count], pixels[i]);
    Vector2 after = outwards(pixels[i], pixels[(i + 1) % count]);
    Vector2 corner = (before + after) * (0.5f / std::max(0.25f, (1 + Dot(before, after)) / 2));
    inner[i] = pixels[i] - corner;
    outer[i] = pixels[i] + corner;
  }
  const Region& white = Atlas::Current().White();
  Vector2 at{(white.x + 2) * kTexelU, (white.y + 2) * kTexelV}, uv[4] = {at, at, at, at};
  auto quad = [&](const Vector2(&corners)[4], const Color(&shades)[4]) {
    QuadInPixels(-1 - white.page, corners, uv, shades);
  };
  for (int i = 1; i + 1 < count; i += 2) {
    int last = std::min(i + 2, count - 1);
    quad({inner[0], inner[i], inner[i + 1], inner[last]},
         {colors[0], colors[i], colors[i + 1], colors[last]});
  }
  for (int i = 0; i < count; ++i) {
    int next = (i + 1) % count;
    quad({inner[i], inner[next], outer[next], outer[i]},
         {colors[i], colors[next], colors[next].Faded(0), colors[i].Faded(0)});
  }
}

// ---- icons

void Painter::Icon(char32_t symbol, Vector2 center, float size, Color top, Color bottom, float degrees) {
  Region ink = IconRegion(symbol, size * _pixelsPerUnit);
  if (ink.width == 0) return;
  Affine before = toPixels;
  if (degrees != 0) {
    TurnAround(center, degrees);
    center = {};
  }
  float width = ink.width * ink.pixels / _pixelsPerUnit, height = ink.height * ink.pixels / _pixelsPerUnit;
  Rect uv{ink.x * kTexelU, ink.y * kTexelV, ink.width * kTexelU, ink.height * kTexelV};
  Placed placed = Place({center.x - width / 2, center.y - height / 2, width, height});
  if (placed.pixel == 1) {
    placed.rect.width = ink.width * ink.pixels;
    placed.rect.height = ink.height * ink.pixels;
  }
  Rectangle(placed, -1 - ink.page, uv, Shades(top, bottom));
  toPixels = before;
}

}  // namespace engine
