#pragma once
#include <cstdint>
#include <memory>

#include "engine/names.hpp"
#include "engine/object/asset.hpp"

namespace AshvarKradel::item {
class BaseItem;
class Item;
}  // namespace AshvarKradel::item

namespace zolvek::ui::collection::items {

struct ItemDecorators {
  std::shared_ptr<engine::Sprite> Cadre;  // the frame with its ground: it lies behind the item's picture
  std::shared_ptr<engine::Sprite> LevelBackground;
};

struct ItemDecoratorsForRarity {
  int32_t Rarity = 0;
  ItemDecorators Decorators;
};

// How an item's rarity shows.
class ItemSpritesLibrary : public engine::Asset {
 public:
  static ItemSpritesLibrary& Shared();

  ItemDecorators _defaultSprites;
  std::vector<ItemDecoratorsForRarity> _decoratorsForRarities;  // of two for one rarity, the first holds

  ItemSpritesLibrary();
  const ItemDecorators& GetDecoratorsForItem(const AshvarKradel::item::BaseItem& item) const;
  const ItemDecorators& GetDecoratorsForItem(const AshvarKradel::item::Item& item) const;
  const ItemDecorators& GetDefaultDecorators() const { return _defaultSprites; }

 private:
  const ItemDecorators& OfRarity(int32_t rarity) const;
};

}  // namespace zolvek::ui::collection::items
