/*
 * Builds catalogue items from their descriptors, and the one item that stands for none.
 */
#include "data/items/item.hpp"

#include <algorithm>

#include "data/contents/records/item_data.hpp"

namespace AshvarKradel::item {

BaseItem::BaseItem(IdBaseItem id, RarityItem rarity, const Contents::ItemDescriptor& descriptor,
                   std::vector<ItemTagPointer> tags)
    : _id(id),
      _name(descriptor.Name),
      _description(descriptor.Description),
      _value(descriptor.BaseValue),
      _rarity(std::move(rarity)),
      _tags(std::move(tags)) {}

bool BaseItem::HasTag(const ItemTagPointer& tag) const {
  // Compares pointers and not ids, so another ItemTag object with the same id is not found.
  return std::ranges::find(_tags, tag) != _tags.end();
}

image::UrlDescriptorAsyncSprite BaseItem::SpriteURL() const {
  return {"", "items", std::to_string(_id.Value)};
}

// Item's getters follow the base pointer without a null test, so even EMPTY needs a real base,
// marked by id and value -1.
static std::shared_ptr<const BaseItem> NoBaseItem() {
  Contents::ItemDescriptor nothing;
  nothing.BaseValue = -1;
  return std::make_shared<BaseItem>(IdBaseItem{-1}, RarityItem{1, ""}, nothing,
                                    std::vector<ItemTagPointer>());
}

const Item Item::EMPTY(NoBaseItem());

}  // namespace AshvarKradel::item
