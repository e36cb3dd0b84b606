#pragma once
#include <vector>

#include "engine/render/painter.hpp"

namespace server {

// Paints a figure. All lengths are hundredths of the picture's width, counted from the middle of the face, Y
// down.
class Brush {
 public:
  using Color = engine::Color;
  using Outline = std::vector<engine::Vector2>;

  Brush(engine::Painter& painter, engine::Vector2 face, float unit)
      : _painter(painter), _face(face), _unit(unit) {}

  // A smooth shape through these points. A point that is given twice is a corner.
  void Shape(const Outline& outline, Color top, Color bottom);
  void Shape(const Outline& outline, Color color) { Shape(outline, color, color); }
  // Given is the right half, from the top to the bottom.
  void Even(const Outline& right, Color top, Color bottom);
  // The same at the left and at the right.
  void Twice(const Outline& right, Color top, Color bottom);
  void Twice(const Outline& right, Color color) { Twice(right, color, color); }

  void Dot(engine::Vector2 center, float radius, Color top, Color bottom);
  void Dot(engine::Vector2 center, float radius, Color color) { Dot(center, radius, color, color); }
  void Ring(engine::Vector2 center, float radius, float thickness, Color top, Color bottom);
  void Line(engine::Vector2 from, engine::Vector2 to, float thickness, Color color);
  void Glow(engine::Vector2 center, float radius, Color color);
  void Icon(char32_t symbol, engine::Vector2 center, float size, Color top, Color bottom, float degrees = 0);

 private:
  engine::Vector2 At(engine::Vector2 point) const { return _face + point * _unit; }

  engine::Painter& _painter;
  engine::Vector2 _face;
  float _unit;
};

}  // namespace server
