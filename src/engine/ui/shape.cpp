#include "engine/ui/shape.hpp"

#include "engine/render/painter.hpp"

namespace engine {

Shape::~Shape() = default;

void Shape::OnDraw(Painter& painter, Rect own) {
  if (!_recipe) return;
  GreyLook look(painter, _grey, _opacity, _color);
  _recipe(painter, own, _state);
}

}  // namespace engine
