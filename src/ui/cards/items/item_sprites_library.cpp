#include "ui/cards/items/item_sprites_library.hpp"

#include <algorithm>

#include "data/items/item.hpp"
#include "skin/cards/card_sprites.hpp"

namespace zolvek::ui::collection::items {

static ItemDecorators Drawn(int rarity) {
  return {sprites::ItemFrame(rarity), sprites::ItemLevel(rarity)};
}

ItemSpritesLibrary& ItemSpritesLibrary::Shared() {
  return engine::AssetLibrary::Current().Shared<ItemSpritesLibrary>();
}

ItemSpritesLibrary::ItemSpritesLibrary() : _defaultSprites(Drawn(0)) {
  for (int rarity = 1; rarity <= sprites::kRarities; ++rarity)
    _decoratorsForRarities.push_back({rarity, Drawn(rarity)});
}

const ItemDecorators& ItemSpritesLibrary::OfRarity(int32_t rarity) const {
  auto found = std::ranges::find(_decoratorsForRarities, rarity, &ItemDecoratorsForRarity::Rarity);
  return found == _decoratorsForRarities.end() ? _defaultSprites : found->Decorators;
}

const ItemDecorators& ItemSpritesLibrary::GetDecoratorsForItem(
    const AshvarKradel::item::BaseItem& item) const {
  return OfRarity(item.Rarity().Id);
}

const ItemDecorators& ItemSpritesLibrary::GetDecoratorsForItem(const AshvarKradel::item::Item& item) const {
  return OfRarity(item.Rarity().Id);
}

}  // namespace zolvek::ui::collection::items
