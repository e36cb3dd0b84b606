/*
 * Draws one symbol centred in its rect, as large as the shorter side allows, over an optional
 * shadow copy; a symbol of 0 draws nothing.
 */
#include "skin/icon.hpp"

#include "engine/render/painter.hpp"

#include <algorithm>

namespace skin {

Icon::~Icon() = default;

void Icon::SetColors(engine::Color top, engine::Color bottom) {
  SetColor(top);
  Change(_bottom, bottom);
}

void Icon::SetShadow(engine::Color shadow, float down) {
  Change(_shadow, shadow);
  Change(_shadowDown, down);
}

void Icon::OnDraw(engine::Painter& painter, engine::Rect own) {
  if (!_symbol) return;
  float size = std::min(own.width, own.height);
  engine::Vector2 center = own.Center();
  // The shadow colour is passed for the hole too, which makes the copy one flat shape.
  if (_shadow.a > 0)
    symbol::Draw(painter, _symbol, center + engine::Vector2{0, _shadowDown}, size, _shadow, _shadow, _shadow);
  symbol::Draw(painter, _symbol, center, size, _color, _bottom, _hole);
}

}  // namespace skin
