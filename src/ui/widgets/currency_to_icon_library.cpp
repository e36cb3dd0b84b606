/*
 * Gives each currency its icon, from one shared library that is filled at the first request.
 */
#include "ui/widgets/currency_to_icon_library.hpp"

#include "data/player/price.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"

namespace zolvek::controller {

sprites::Picture CurrencyToIconLibrary::GetSpriteFromCurrency(int currency) const {
  for (const CurrencyToIcon& entry : _currenciesToIcon)
    if (entry.Currency == currency) return entry.Icon;
  // A currency without a pair gets the default picture, so callers needn't check for a missing
  // icon.
  return _defaultSprite;
}

static void DrawItemFragment(engine::Painter& painter, engine::Vector2 center, float size) {
  symbol::Draw(painter, symbol::Star, center, size, palette::kSky, palette::kSkyLow, {});
}

CurrencyToIconLibrary& CurrencyIcons() {
  using AshvarKradel::currency::Currencies;
  auto& icons = engine::AssetLibrary::Current().Shared<CurrencyToIconLibrary>();
  // The default sprite doubles as the sign that the library is filled. It has to be set along with
  // the pairs, or every call would build them again.
  if (!icons._defaultSprite) {
    icons._currenciesToIcon = {
        {int(Currencies::SOFT), sprites::Coin()},
        {int(Currencies::HARD), sprites::Vorn()},
        {int(Currencies::ITEM_FRAGMENTS), sprites::FromEmblem("item fragment", DrawItemFragment)}};
    icons._defaultSprite = sprites::Symbol(symbol::Star);
  }
  return icons;
}

}  // namespace zolvek::controller
