// What the painter draws without a picture: everything comes from small pieces of the atlas.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/render/atlas.hpp"
#include "engine/render/painter.hpp"

namespace engine {

namespace {

enum Kind { kBox = 1, kOutline, kShadow, kGlow, kNoise };  // of the atlas' keys; letters have others

constexpr int kNoiseSize = 256;

// How far a point lies outside a corner that begins at 0 0; negative inside.
float OutsideCorner(float x, float y, float radius) {
  float dx = radius - x, dy = radius - y;
  if (dx > 0 && dy > 0) return std::hypot(dx, dy) - radius;
  return -std::min(x, y);
}

// One corner is stored, the top left one; the other three mirror it. An empty texel around it keeps the edge
// smooth when it is turned or moved by a part of a pixel, and its last two texels are straight.
const Region& CornerRegion(Kind kind, float radius, float thickness) {
  Atlas& atlas = Atlas::Current();
  uint64_t key = Atlas::Key(kind, 0, radius, thickness);
  if (const Region* known = atlas.Find(key)) return *known;
  int size = int(std::ceil(std::max(radius, thickness))) + 3;
  return atlas.Add(key, size, size, [=](float x, float y) {
    float outside = OutsideCorner(x - 1, y - 1, radius);
    return kind == kBox ? 0.5f - outside : std::min(0.5f - outside, 0.5f + outside + thickness);
  });
}

// Very large corners are stored smaller: they lose a little sharpness, not their shape.
Region RoundCorner(Kind kind, float radius, float thickness = 0) {
  float shrink = std::max(1.f, std::max(radius, thickness) / (Atlas::kLargest - 4));
  Region corner = CornerRegion(kind, radius / shrink, thickness / shrink);
  corner.pixels = shrink;
  return corner;
}

// From 0 to 1 without a kink at either end.
float Soft(float t) {
  t = std::clamp(t, 0.f, 1.f);
  return t * t * (3 - 2 * t);
}

Region SoftCorner(float radius, float blur) {
  constexpr float kTexelsPerBlur = 16;  // a soft edge needs no more
  float shrink = std::max({1.f, blur / kTexelsPerBlur, (radius + 2 * blur) / (Atlas::kLargest - 3)});
  radius = std::max(radius, blur) / shrink;  // the fading lies within the round part: no creases
  blur = std::max(blur / shrink, 0.5f);
  Atlas& atlas = Atlas::Current();
  uint64_t key = Atlas::Key(kShadow, 0, radius, blur);
  const Region* known = atlas.Find(key);
  if (!known) {
    int size = int(std::ceil(radius + blur)) + 2;
    known = &atlas.Add(key, size, size, [=](float x, float y) {
      return Soft(0.5f - OutsideCorner(x - blur, y - blur, radius) / blur * 0.5f);
    });
  }
  Region corner = *known;
  corner.pixels = shrink;
  return corner;
}

const Region& GlowRegion() {
  Atlas& atlas = Atlas::Current();
  uint64_t key = Atlas::Key(kGlow, 0);
  if (const Region* known = atlas.Find(key)) return *known;
  constexpr int kSize = 128;
  return atlas.Add(key, kSize, kSize, [](float x, float y) {
    float t = std::max(0.f, 1 - std::hypot(x - kSize / 2, y - kSize / 2) / (kSize / 2 - 1));
    return t * t * t * (3 - 2 * t);
  });
}

const Region& NoiseRegion() {
  Atlas& atlas = Atlas::Current();
  uint64_t key = Atlas::Key(kNoise, 0);
  if (const Region* known = atlas.Find(key)) return *known;
  uint32_t state = 7;
  return atlas.Add(key, kNoiseSize, kNoiseSize, [&state](float, float) {
    state = state * 1664525 + 1013904223;
    return float(state >> 8) / float(1 << 23) - 1;  // half of the texels stay empty
  });
}

Rect Grown(Rect r, float by) {
  return {r.x - by, r.y - by, r.width + 2 * by, r.height + 2 * by};
}

}  // namespace

// The stored corner, mirrored into all four; what lies between repeats its last texels.
void Painter::Corners(const Region& corner, const Placed& placed, Rect shaded, const Shades& shades,
                      bool filled) {
  if (corner.width == 0) return;
  auto [r, place, pixel] = placed;
  // Up to the middle of the last two texels, which are alike: beyond them lies nothing.
  float texels = corner.width - 1, border = texels * corner.pixels * pixel;
  float borderX = std::min(border, r.width / 2), borderY = std::min(border, r.height / 2);
  if (pixel == 1) {
    borderX = std::floor(borderX);
    borderY = std::floor(borderY);
  }
  float xs[4] = {r.x, r.x + borderX, r.x + r.width - borderX, r.x + r.width};
  float ys[4] = {r.y, r.y + borderY, r.y + r.height - borderY, r.y + r.height};
  float endU = borderX / border * texels, endV = borderY / border * texels;
  float us[3][2] = {{0, endU}, {endU, endU}, {endU, 0}};
  float vs[3][2] = {{0, endV}, {endV, endV}, {endV, 0}};
  auto shade = [&](float x, float y) {
    return shades.At(std::clamp((x - shaded.x) / shaded.width, 0.f, 1.f),
                     std::clamp((y - shaded.y) / shaded.height, 0.f, 1.f));
  };
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) {
      float left = xs[column], right = xs[column + 1], top = ys[row], bottom = ys[row + 1];
      if (right <= left || bottom <= top || (!filled && row == 1 && column == 1)) continue;
      Vector2 corners[4] = {place({left, top}), place({right, top}), place({right, bottom}),
                            place({left, bottom})};
      float u0 = (corner.x + us[column][0]) * kTexelU, u1 = (corner.x + us[column][1]) * kTexelU;
      float v0 = (corner.y + vs[row][0]) * kTexelV, v1 = (corner.y + vs[row][1]) * kTexelV;
      Vector2 uv[4] = {{u0, v0}, {u1, v0}, {u1, v1}, {u0, v1}};
      Color colors[4] = {shade(left, top), shade(right, top), shade(right, bottom), shade(left, bottom)};
      QuadInPixels(-1 - corner.page, corners, uv, colors);
    }
}

void Painter::Box(Rect r, float radius, const Shades& shades) {
  if (r.width <= 0 || r.height <= 0) return;
  radius = std::clamp(radius, 0.f, std::min(r.width, r.height) / 2);
  if (radius * _pixelsPerUnit < 0.5f && AtRest())
    return Fill(r, shades.topLeft, shades.topRight, shades.bottomLeft, shades.bottomRight);
  Placed placed = Place(r);
  Rect shaded = placed.rect;
  Region corner = RoundCorner(kBox, radius * _pixelsPerUnit);
  placed.rect = Grown(shaded, corner.pixels * placed.pixel);
  Corners(corner, placed, shaded, shades, true);
}

void Painter::Outline(Rect r, float radius, float thickness, const Shades& shades) {
  if (r.width <= 0 || r.height <= 0) return;
  float most = std::min(r.width, r.height) / 2;
  radius = std::clamp(radius, 0.f, most);
  Placed placed = Place(r);
  Rect shaded = placed.rect;
  Region corner =
      RoundCorner(kOutline, radius * _pixelsPerUnit, std::clamp(thickness, 0.f, most) * _pixelsPerUnit);
  placed.rect = Grown(shaded, corner.pixels * placed.pixel);
  Corners(corner, placed, shaded, shades, false);
}

void Painter::Shadow(Rect r, float radius, float blur, Color color) {
  if (r.width <= 0 || r.height <= 0) return;
  Placed placed = Place(Grown(r, blur));
  Region corner = SoftCorner(radius * _pixelsPerUnit, blur * _pixelsPerUnit);
  // A small box throws a paler shadow, whose corners meet in the middle.
  float half = std::min(r.width, r.height) / 2;
  if (half < blur) color = color.Faded(Soft(0.5f + half / blur / 2));
  float room = std::min(placed.rect.width, placed.rect.height) / 2;
  corner.pixels = std::min(corner.pixels, room / (corner.width - 1) / placed.pixel);
  Corners(corner, placed, placed.rect, color, true);
}

void Painter::Disc(Vector2 center, float radius, Color top, Color bottom) {
  Box({center.x - radius, center.y - radius, 2 * radius, 2 * radius}, radius, top, bottom);
}

void Painter::Ring(Vector2 center, float radius, float thickness, Color top, Color bottom) {
  Outline({center.x - radius, center.y - radius, 2 * radius, 2 * radius}, radius, thickness, top, bottom);
}

void Painter::Glow(Vector2 center, Vector2 radii, Color color) {
  const Region& glow = GlowRegion();
  Rect uv{glow.x * kTexelU, glow.y * kTexelV, glow.width * kTexelU, glow.height * kTexelV};
  Rectangle(Place({center.x - radii.x, center.y - radii.y, 2 * radii.x, 2 * radii.y}), -1 - glow.page, uv,
            color);
}

void Painter::Fill(Rect r, Color topLeft, Color topRight, Color bottomLeft, Color bottomRight) {
  const Region& white = Atlas::Current().White();
  Rect uv{(white.x + 2) * kTexelU, (white.y + 2) * kTexelV, 0, 0};
  Rectangle(Place(r), -1 - white.page, uv, Shades(topLeft, topRight, bottomLeft, bottomRight));
}

// Light and dark grains: the same ones, the dark ones mirrored.
void Painter::Noise(Rect r, float opacity) {
  const Region& noise = NoiseRegion();
  Rect uv{noise.x * kTexelU, noise.y * kTexelV, noise.width * kTexelU, noise.height * kTexelV};
  Rect mirrored{uv.x + uv.width, uv.y + uv.height, -uv.width, -uv.height};
  Clip outer = clip;
  ClipTo(r);
  float tile = kNoiseSize / _pixelsPerUnit;
  for (float y = r.y; y < r.y + r.height; y += tile)
    for (float x = r.x; x < r.x + r.width; x += tile) {
      Placed placed = Place({x, y, tile, tile});
      Rectangle(placed, -1 - noise.page, uv, Color{1, 1, 1, opacity});
      Rectangle(placed, -1 - noise.page, mirrored, Color{0, 0, 0, opacity});
    }
  clip = outer;
}

void Painter::Line(Vector2 from, Vector2 to, float thickness, Color color) {
  Affine before = toPixels;
  Vector2 way = to - from;
  TurnAround(from, std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
  Box({-thickness / 2, -thickness / 2, way.Length() + thickness, thickness}, thickness / 2, color);
  toPixels = before;
}

// A box with round ends, bent around the centre: each piece is drawn in two halves, outside and inside the
// middle of the band.
void Painter::Arc(Vector2 center, float radius, float thickness, float fromDegrees, float degrees, Color from,
                  Color to) {
  if (degrees <= 0 || thickness <= 0) return;
  degrees = std::min(degrees, 360.f);
  Region end = RoundCorner(kBox, thickness / 2 * _pixelsPerUnit);
  float middle = radius - thickness / 2;
  float half = thickness / 2 + end.pixels / _pixelsPerUnit;
  float texels = half * _pixelsPerUnit / end.pixels;
  auto point = [&](float angle, float outwards, float along) {
    float radians = angle * std::numbers::pi_v<float> / 180;
    Vector2 out{std::sin(radians), -std::cos(radians)}, ahead{-out.y, out.x};
    return toPixels(center + out * (middle + outwards) + ahead * along);
  };
  auto piece = [&](float a, float b, float backA, float aheadB, float u0, float u1, Color colorA,
                   Color colorB) {
    for (float side : {half, -half}) {
      Vector2 corners[4] = {point(a, side, backA), point(b, side, aheadB), point(b, 0, aheadB),
                            point(a, 0, backA)};
      float left = (end.x + u0) * kTexelU, right = (end.x + u1) * kTexelU;
      float edge = end.y * kTexelV, inside = (end.y + texels) * kTexelV;
      Vector2 uv[4] = {{left, edge}, {right, edge}, {right, inside}, {left, inside}};
      Color colors[4] = {colorA, colorB, colorB, colorA};
      QuadInPixels(-1 - end.page, corners, uv, colors);
    }
  };
  bool open = degrees < 360;
  float straight = end.width - 1;
  if (open) piece(fromDegrees, fromDegrees, -half, 0, 0, texels, from, from);
  int pieces = std::clamp(int(degrees / 360 * std::sqrt(radius * _pixelsPerUnit) * 7), 2, 180);
  for (int i = 0; i < pieces; ++i) {
    float start = float(i) / float(pieces), stop = float(i + 1) / float(pieces);
    piece(fromDegrees + degrees * start, fromDegrees + degrees * stop, 0, 0, straight, straight,
          Lerp(from, to, start), Lerp(from, to, stop));
  }
  if (open) piece(fromDegrees + degrees, fromDegrees + degrees, 0, half, texels, 0, to, to);
}

}  // namespace engine
