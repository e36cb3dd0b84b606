/*
 * Builds a shop tile: a landscape with room for a picture, title, second line, price button, and
 * three marks that start hidden. MakeShopTile places everything from the top and moves what is
 * under the picture down by the height beyond 500. SetSecondLine also decides where the old price
 * stands.
 */
#include "skin/tiles/shop_tile.hpp"

#include "skin/palette.hpp"
#include "skin/scenery.hpp"

namespace skin {

using engine::Painter;
using engine::Rect;
using namespace palette;

void Landscape::OnDraw(Painter& painter, Rect own) {
  GreyLook look(painter, _grey, _opacity, _color);
  scenery::DrawPortrait(painter, own, _id, U' ');
  // A frame in the panel's colour rounds its corners.
  painter.Outline({-9, -9, own.width + 18, own.height + 18}, 28, 12, Rgb(0x1F5C66), Rgb(0x1A4F58));
  // A thin line just inside the frame, dark at one end and pale at the other.
  painter.Outline({2, 2, own.width - 4, own.height - 4}, 18, 2.5f, kBlack.WithAlpha(0.45f),
                  Rgb(0xD9F5EA, 25));
}

static void DrawPricePill(Painter& painter, Rect r, engine::State) {
  painter.Box(r, r.height / 2, Rgb(0x07222A));
}

static void DrawStrike(Painter& painter, Rect r, engine::State) {
  painter.Line({16, r.height * 0.66f}, {r.width - 16, r.height * 0.36f}, 3.5f, kCoral);
}

static Ribbon MakeOldPrice(Parent parent, const Place& place) {
  Shape* pill = Surface(parent, place, DrawPricePill);
  Surface(pill, {}, DrawStrike);  // behind the figures, which stay whole
  Text* text = Label(pill, {12, 0, -12, 0}, {engine::Font::Black, 32, kIvory}, {}, Align::Center);
  return {pill->Owner(), text};
}

// From the second line's corner.
static constexpr Place kOldPriceInLine{70, -2, 148, 48, engine::Center},
    kOldPriceOnPicture{135, -124, 148, 48, engine::Right};

// The old price is a child of the second line's label, so both places count from there. Going
// through here instead of setting the text directly keeps words and price from covering each
// other.
void ShopTile::SetSecondLine(const std::string& line) const {
  second->SetText(line);
  engine::SetPlace(oldPrice.whole, line.empty() ? kOldPriceInLine : kOldPriceOnPicture);
}

ShopTile MakeShopTile(Parent parent, const Place& place, const Words& isNew) {
  // A tile 600 high has 100 more and a picture side of 260. Anything under 500 counts as 500.
  float more = std::max(0.f, place.h - kShopTileHeight), side = 220 + more * 0.4f;
  ShopTile tile;
  tile.panel = Surface(parent, {place.x, place.y, place.w, kShopTileHeight + more, place.keep}, look::Panel);
  // Read from the finished panel, not from the given place. The narrow tile gets smaller margins,
  // 18 instead of 28.
  float width = tile.panel->Owner()->Size().x, edge = width < 400 ? 18 : 28;
  tile.landscape = engine::Make<Landscape>(tile.panel, {14, 14, -14, 246 + more});
  tile.picture = engine::Group(
      tile.panel, {(width - side) / 2, 27 + more * 0.42f, side, side, engine::Center}, "picture");
  tile.title =
      Label(tile.panel, {edge, 274 + more, -edge, 52}, {engine::Font::Black, 35, kIvory}, {}, Align::Center);
  tile.title->SetSmallest(0.7f);
  tile.second = Label(tile.panel, {edge, 326 + more, -edge, 40}, type::Second, {}, Align::Center);
  tile.price = MakeButton(tile.panel, {edge, 382 + more, -edge, 92}, Kind::Brass);
  tile.price->Owner()->SetName("price");
  tile.reduction = MakeRibbon(tile.panel, {-10, 24, 124});
  tile.isNew = MakeNewMark(tile.panel, {width - 156, -10, 160, 0, engine::Right}, isNew);
  // On the picture until SetSecondLine is called with an empty line.
  tile.oldPrice = MakeOldPrice(tile.second, kOldPriceOnPicture);
  // The list holds copies of the ribbons, but their pointers lead to the same objects.
  for (const Ribbon& mark : {tile.reduction, tile.isNew, tile.oldPrice}) mark.whole->SetActive(false);
  return tile;
}

}  // namespace skin
