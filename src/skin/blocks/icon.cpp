#include "skin/blocks/icon.hpp"

#include <algorithm>

#include "engine/render/painter.hpp"
#include "skin/blocks/label.hpp"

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
  GreyLook look(painter, _grey, _opacity * _color.a);
  float size = std::min(own.width, own.height);
  engine::Vector2 center = own.Center();
  if (_shadow.a > 0)
    symbol::Draw(painter, _symbol, center + engine::Vector2{0, _shadowDown}, size, _shadow, _shadow, _shadow);
  symbol::Draw(painter, _symbol, center, size, _color.WithAlpha(1), _bottom.WithAlpha(1), _hole);
}

Icon* MakeIcon(Parent parent, const Place& place, char32_t symbol, engine::Color top, engine::Color bottom) {
  auto* icon = engine::Make<Icon>(parent, place);
  icon->SetSymbol(symbol);
  icon->SetColors(top, bottom);
  icon->SetTakesTaps(false);
  return icon;
}

engine::SceneObject* MakeEmptyNotice(Parent parent, const Place& place, char32_t symbol, const Words& words) {
  engine::SceneObject* notice = engine::Group(parent, place);
  auto* icon = MakeIcon(notice, {0, 0, 0, 104}, symbol, palette::Rgb(0x4F8E8C), palette::Rgb(0x3A7276));
  icon->SetHole(palette::Rgb(0x0E323A));
  Label(notice, {0, 120, 0, 52}, type::Empty, words, Align::Center);
  return notice;
}

}  // namespace skin
