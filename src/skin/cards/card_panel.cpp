/*
 * Draws a felt panel over its shadow and has card::DrawFrame put a card's frame on it.
 */
#include "skin/cards/card_panel.hpp"

#include "engine/render/painter.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/palette.hpp"

namespace skin {

static void DrawCardPanel(engine::Painter& painter, engine::Rect r, engine::State) {
  // This seal gets the plain frame, without the extra lines that DrawFrame adds for two others.
  constexpr int kBasicSeal = 0;
  float radius = r.width * 0.08f;
  painter.Shadow({0, 22, r.width, r.height}, radius, 44, palette::kShadow.WithAlpha(0.58f));
  painter.Box(r, radius, engine::Rgb(0x21606A), engine::Rgb(0x0F333B));
  card::DrawFrame(painter, r, radius, 12, kBasicSeal);
}

Shape* MakeCardPanel(Parent parent, const Place& place) {
  return Surface(parent, place, DrawCardPanel);
}

}  // namespace skin
