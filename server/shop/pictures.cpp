#include "engine/render/painter.hpp"
#include "server/shop/shop.hpp"
#include "skin/palette.hpp"

namespace server {

using engine::Painter;
using engine::Rect;
using engine::Vector2;

// In the order of the data: dagger, axe, blade, shield, cloak, helm, die, quill.
static void DrawItem(Painter& painter, Rect r, int id, const Value&) {
  constexpr std::u32string_view kItems = U"\U0001F5E1\U0001FA93⚔\U0001F6E1⏾♚⚄\U0001FAB6";
  char32_t item = kItems[size_t(id - 1) % kItems.size()];
  painter.Glow(r.Center(), r.width * 0.5f, palette::kIvory.WithAlpha(0.25f));
  painter.Icon(item, r.Center() + Vector2{0, r.width * 0.03f}, r.width * 0.74f,
               palette::kShadow.WithAlpha(0.5f));
  painter.Icon(item, r.Center(), r.width * 0.74f, palette::kIcon, palette::kBrass);
}

void AddShopPictures(Features& features) {
  features.pictures.Add("items", {256, 256, DrawItem, false});
}

}  // namespace server
