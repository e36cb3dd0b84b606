/*
 * Draws one symbol in two colours, over an optional shadow, and builds from it the notice that
 * stands in for an empty list. The setters hand new values to Change, and OnDraw reads the stored
 * fields. MakeEmptyNotice nests an icon in a round niche and puts the words below both.
 */
#include "skin/blocks/icon.hpp"

#include <algorithm>

#include "engine/render/painter.hpp"
#include "skin/blocks/label.hpp"
#include "skin/scenery.hpp"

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
  // The top colour's alpha goes in here together with the opacity, so the symbol below is drawn
  // with both colours opaque.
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

static void DrawEmptyNiche(engine::Painter& painter, engine::Rect r, engine::State) {
  using palette::Rgb;
  const float radius = r.width / 2;
  painter.Glow(r.Center(), radius * 2.6f, Rgb(0x49A39F, 26));
  scenery::DrawRays(painter, r.Center(), radius, radius * 2.3f, 20, 0.5f, Rgb(0xBFE6DC, 11));
  painter.Disc(r.Center(), radius, Rgb(0x0A272E), Rgb(0x123C44));
  painter.Ring(r.Center(), radius, 5, Rgb(0xDDAE58, 80), Rgb(0x8F6429, 70));
  painter.Ring(r.Center(), radius - 14, 2, Rgb(0xD9F5EA, 6), Rgb(0xD9F5EA, 20));
}

engine::SceneObject* MakeEmptyNotice(Parent parent, const Place& place, char32_t symbol, const Words& words) {
  engine::SceneObject* notice = engine::Group(parent, place);
  constexpr float kNiche = 240;
  // The niche ends at y 92 and so begins at -148, above the notice; the words start at 120.
  Shape* niche = Surface(
      notice, {(notice->Size().x - kNiche) / 2, 92 - kNiche, kNiche, kNiche, engine::Center}, DrawEmptyNiche);
  niche->SetTakesTaps(false);
  auto* icon = MakeIcon(niche, {58, 58, -58, -58}, symbol, palette::kMist, palette::kSky);
  // About halfway between the two colours of the niche's disc, so that holes in the symbol seem to
  // show it.
  icon->SetHole(palette::Rgb(0x0E323A));
  Label(notice, {0, 120, 0, 52}, type::Empty, words, Align::Center);
  return notice;
}

}  // namespace skin
