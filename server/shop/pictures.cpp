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

static void DrawBooster(Painter& painter, Rect r, int id, const Value&) {
  const scenery::Mood& mood = scenery::MoodOf(id);
  card::DrawBack(painter, r.Center(), r.width * 0.62f, 4, Rgb(mood.middle), Rgb(mood.nearHill));
}

static void DrawContentsPack(Painter& painter, Rect r, int id, const Value&) {
  for (int i = 0; i < 3; ++i) {
    const scenery::Mood& mood = scenery::MoodOf(id + i);
    Vector2 center = r.Center() + Vector2{r.width * 0.16f * float(i - 1), r.height * 0.03f * float(i != 1)};
    card::DrawBack(painter, center, r.width * 0.46f, 12 * float(i - 1), Rgb(mood.middle), Rgb(mood.nearHill));
  }
}

static void DrawItem(Painter& painter, Rect r, int id, const Value&) {
  const scenery::Mood& mood = scenery::MoodOf(id);
  painter.Glow(r.Center(), r.width * 0.5f, Rgb(mood.horizon, 50));
  painter.Icon(Pick(U"\U0001F5E1⚓\U0001F56F☄⚗\U0001F3F9", id), r.Center(), r.width * 0.72f, Rgb(mood.horizon),
               Rgb(mood.middle));
}

static void DrawEmote(Painter& painter, Rect r, int id, const Value&) {
  painter.Disc(r.Center(), r.width * 0.46f, palette::kPaper, palette::kPaperLow);
  painter.Ring(r.Center(), r.width * 0.46f, r.width * 0.03f, palette::kPaperEdge, palette::kPaperEdge);
  painter.Icon(Pick(U"☺♥☹★☠♫", id * 8), r.Center(), r.width * 0.6f, palette::kRedInk);
}

void AddShopPictures(Features& features) {
  features.pictures.Add("boosters", {240, 240, DrawBooster, false});
  features.pictures.Add("contents_packs", {240, 240, DrawContentsPack, false});
  features.pictures.Add("items", {128, 128, DrawItem, false});
  features.pictures.Add("emotes", {160, 160, DrawEmote, false});
}

}  // namespace server
