#include "engine/render/paint_picture.hpp"
#include "server/shop/shop.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"

namespace server {

using engine::Painter;
using engine::Rect;
using engine::Rgb;
using engine::Vector2;

static void DrawItem(Painter& painter, Rect r, int id, const Value&) {
  const scenery::Mood& mood = scenery::MoodOf(id);
  painter.Glow(r.Center(), r.width * 0.5f, Rgb(mood.horizon, 50));
  painter.Icon(Pick(U"\U0001F5E1⚓\U0001F56F☄⚗\U0001F3F9", id), r.Center(), r.width * 0.72f, Rgb(mood.horizon),
               Rgb(mood.middle));
}

void AddShopPictures(Features& features) {
  features.pictures.Add("items", {128, 128, DrawItem, false});
}

}  // namespace server
