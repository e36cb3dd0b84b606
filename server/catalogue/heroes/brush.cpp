#include "server/catalogue/heroes/brush.hpp"

#include <algorithm>

#include "skin/palette.hpp"

namespace server {

using engine::Color;
using engine::Vector2;

static Vector2 Mirror(Vector2 point) {
  return {-point.x, point.y};
}

// A curve through all points: each piece is bent by the neighbours of its ends.
static Brush::Outline Smooth(const Brush::Outline& points) {
  constexpr int kSteps = 8;
  Brush::Outline curve;
  for (size_t i = 0, count = points.size(); i < count; ++i) {
    Vector2 before = points[(i + count - 1) % count], from = points[i], to = points[(i + 1) % count],
            after = points[(i + 2) % count];
    if ((to - from).Length() == 0) continue;
    for (int step = 0; step < kSteps; ++step) {
      float t = float(step) / kSteps;
      curve.push_back((from * 2 + (to - before) * t + (before * 2 - from * 5 + to * 4 - after) * (t * t) +
                       (from * 3 - before - to * 3 + after) * (t * t * t)) *
                      0.5f);
    }
  }
  return curve;
}

void Brush::Shape(const Outline& outline, Color top, Color bottom) {
  Outline curve = Smooth(outline);
  Vector2 middle;
  float area = 0, highest = 1e9f, lowest = -1e9f;
  for (size_t i = 0; i < curve.size(); ++i) {
    curve[i] = At(curve[i]);
    middle = middle + curve[i] * (1 / float(curve.size()));
    highest = std::min(highest, curve[i].y);
    lowest = std::max(lowest, curve[i].y);
  }
  for (size_t i = 0; i < curve.size(); ++i) {
    Vector2 a = curve[i], b = curve[(i + 1) % curve.size()];
    area += a.x * b.y - b.x * a.y;
  }
  auto shade = [&](Vector2 point) {
    return palette::Mix(top, bottom, (point.y - highest) / std::max(lowest - highest, 0.01f));
  };
  const float edge = 1.2f / _painter.PixelsPerUnit();
  auto outwards = [&](size_t i) {
    size_t count = curve.size();
    Vector2 way = curve[(i + 1) % count] - curve[(i + count - 1) % count];
    float length = std::max(way.Length(), 0.01f) * (area > 0 ? 1.f : -1.f);
    return curve[i] + Vector2{way.y, -way.x} * (edge / length);
  };
  for (size_t i = 0; i < curve.size(); ++i) {
    size_t next = (i + 1) % curve.size();
    Color a = shade(curve[i]), b = shade(curve[next]), inside = shade(middle);
    _painter.Free({middle, curve[i], curve[next], middle}, {inside, a, b, inside});
    _painter.Free({curve[i], outwards(i), outwards(next), curve[next]},
                  {a, a.WithAlpha(0), b.WithAlpha(0), b});
  }
}

void Brush::Even(const Outline& right, Color top, Color bottom) {
  Outline whole = right;
  for (auto point = right.rbegin(); point != right.rend(); ++point)
    if (point->x != 0) whole.push_back(Mirror(*point));
  Shape(whole, top, bottom);
}

void Brush::Twice(const Outline& right, Color top, Color bottom) {
  Outline left = right;
  std::ranges::transform(left, left.begin(), Mirror);
  Shape(right, top, bottom);
  Shape(left, top, bottom);
}

void Brush::Dot(Vector2 center, float radius, Color top, Color bottom) {
  _painter.Disc(At(center), radius * _unit, top, bottom);
}

void Brush::Ring(Vector2 center, float radius, float thickness, Color top, Color bottom) {
  _painter.Ring(At(center), radius * _unit, thickness * _unit, top, bottom);
}

void Brush::Line(Vector2 from, Vector2 to, float thickness, Color color) {
  _painter.Line(At(from), At(to), thickness * _unit, color);
}

void Brush::Glow(Vector2 center, float radius, Color color) {
  _painter.Glow(At(center), radius * _unit, color);
}

void Brush::Icon(char32_t symbol, Vector2 center, float size, Color top, Color bottom, float degrees) {
  _painter.Icon(symbol, At(center), size * _unit, top, bottom, degrees);
}

}  // namespace server
