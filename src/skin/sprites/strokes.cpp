/*
 * Gives effects their timing and their moving shapes. Phase, Slowing and Pulse turn a time into a
 * share between 0 and 1, Toward turns an angle into a place, and the shapes are laid out with
 * these. Nothing is remembered between calls, except that a Pose holds the painter's former state
 * until it ends.
 */
#include "skin/sprites/strokes.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "skin/scenery.hpp"

namespace strokes {

using scenery::Chance;

float Phase(float time, float from, float to) {
  return std::clamp((time - from) / (to - from), 0.f, 1.f);
}

float Slowing(float phase) {
  // Fast at first, then settling: a phase of 0.5 is already at 0.875, while 0 and 1 stay where
  // they are.
  return 1 - (1 - phase) * (1 - phase) * (1 - phase);
}

float Pulse(float time, float from, float peak, float to) {
  // One factor is 1 on either side of the peak, so the other alone sets the slope. A pulse from 0
  // over 0.28 to 1 stands at 0.75 at time 0.46.
  return Phase(time, from, peak) * (1 - Phase(time, peak, to));
}

Vector2 Toward(float degrees, float length) {
  float angle = degrees * std::numbers::pi_v<float> / 180;
  return {std::cos(angle) * length, std::sin(angle) * length};
}

Pose::Pose(Painter& painter, Vector2 at, float degrees, Vector2 scale, float opacity)
    : _painter(painter), _toPixels(painter.toPixels), _alpha(painter.alpha) {
  Vector2 x = Toward(degrees);
  // Multiplied onto the matrix in force, so a Pose inside another counts in the outer one's units.
  // Nested ones must end in reverse order, as scopes make them do, because each puts back what it
  // found.
  painter.toPixels =
      _toPixels * engine::Affine{x.x * scale.x, x.y * scale.x, -x.y * scale.y, x.x * scale.y, at.x, at.y};
  painter.alpha *= opacity;
}

Pose::~Pose() {
  _painter.toPixels = _toPixels;
  _painter.alpha = _alpha;
}

void Wave(Painter& painter, Vector2 center, float radius, float breadth, Color color) {
  constexpr float kStep = 7.5f, kFront = 2.5f;
  Color clear = color.WithAlpha(0);
  // Keeps the inner edge from passing the middle while the wave is still smaller than its breadth.
  float back = std::max(0.f, radius - breadth);
  for (float degrees = 0; degrees < 360; degrees += kStep) {
    Vector2 a = Toward(degrees), b = Toward(degrees + kStep);
    auto band = [&](float inner, float outer, Color in, Color out) {
      painter.Free({center + a * inner, center + b * inner, center + b * outer, center + a * outer},
                   {in, in, out, out});
    };
    band(back, radius, clear, color);
    // A thin rim that fades outwards, so that the front has no hard edge.
    band(radius, radius + kFront, color, clear);
  }
}

void Twinkle(Painter& painter, Vector2 center, float size, Color color) {
  if (size < 2) return;
  painter.Glow(center, size * 0.6f, color.Faded(0.6f));
  Color colors[] = {color, color, color, color};
  for (Vector2 half : {Vector2{0.5f, 0.09f} * size, Vector2{0.09f, 0.5f} * size}) {
    Vector2 x{half.x, 0}, y{0, half.y}, corners[] = {center - x, center - y, center + x, center + y};
    painter.Polygon(corners, colors, 4);
  }
}

void Streak(Painter& painter, Vector2 tail, Vector2 head, float breadth, Color tailColor, Color headColor) {
  Vector2 way = head - tail;
  float length = way.Length();
  // Also keeps the division by length below away from zero.
  if (length < 2 || breadth < 0.5f) return;
  // Widest at 70% of the way: from 0, 0 to 100, 0 with a breadth of 10, the side corners are 70, 5
  // and 70, -5.
  Vector2 side = Vector2{-way.y, way.x} * (breadth / 2 / length), widest = tail + way * 0.7f;
  Vector2 corners[] = {tail, widest + side, head, widest - side};
  Color colors[] = {tailColor, headColor, headColor, headColor};
  painter.Polygon(corners, colors, 4);
}

void Burst(Painter& painter, float radius, int points, int seed, Color middle, Color tips) {
  constexpr float kValley = 0.52f;
  float step = 360 / float(points);
  Color valley = Lerp(middle, tips, kValley);
  for (int i = 0; i < points; ++i) {
    float degrees = step * float(i), reach = radius * (0.72f + 0.28f * Chance(seed + i));
    Vector2 before = Toward(degrees - step / 2, radius * kValley),
            after = Toward(degrees + step / 2, radius * kValley);
    Vector2 corners[] = {{}, before, Toward(degrees, reach), after};
    Color colors[] = {middle, valley, tips, valley};
    painter.Free(corners, colors);
    painter.Polygon(corners + 1, colors + 1, 3);  // for its smooth edges
  }
}

void Draw(Painter& painter, const Sparks& sparks, float phase) {
  constexpr float kFall = 46;
  if (phase <= 0 || phase >= 1) return;
  for (int i = 0; i < sparks.count; ++i) {
    // Each spark has its own slice of the spread and Chance moves it within: of 12 sparks over 360
    // degrees, each slice is 30 wide.
    float share = (float(i) + Chance(i * 3)) / float(sparks.count) - 0.5f;
    Vector2 way =
        Toward(sparks.degrees + share * sparks.spread, sparks.reach * (0.5f + 0.5f * Chance(i * 3 + 1)));
    // Sparks burn out at different times. Where Chance gives 0, the spark has aged fully at a
    // phase of 0.6 and is skipped from then on.
    float age = phase / (0.6f + 0.4f * Chance(i * 3 + 2));
    if (age >= 1) continue;
    auto at = [&](float time) { return sparks.from + way * Slowing(time) + Vector2{0, kFall * time * time}; };
    Color color = Lerp(sparks.hot, sparks.cool, age).Faded(1 - Phase(age, 0.7f, 1));
    painter.Glow(at(age), 28, sparks.cool.Faded(0.5f * (1 - age)));
    Streak(painter, at(std::max(0.f, age - 0.22f)), at(age), 15 - 8 * age, sparks.cool.Faded(0), color);
  }
}

}  // namespace strokes
