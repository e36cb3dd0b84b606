#pragma once
#include <compare>
#include <memory>
#include <vector>

#include "system/images/url_descriptor_async_sprite.hpp"

namespace AshvarKradel::Contents {
struct ItemDescriptor;
}

namespace AshvarKradel::item {

struct IdBaseItem {
  int32_t Value = 0;
  auto operator<=>(const IdBaseItem&) const = default;
};
struct IdItemTag {
  int32_t Value = 0;
  auto operator<=>(const IdItemTag&) const = default;
};

struct RarityItem {
  int32_t Id = 0;
  std::string Name;

  // Its id says which one it is.
  bool operator==(const RarityItem& other) const { return Id == other.Id; }
  auto operator<=>(const RarityItem& other) const { return Id <=> other.Id; }
};

// There is one object for each tag, and it can be renamed.
class ItemTag {
 public:
  ItemTag(IdItemTag id, std::string name) : Name(std::move(name)), _id(id) {}
  IdItemTag Id() const { return _id; }
  std::string Name;
  void SetName(std::string newName) { Name = std::move(newName); }

 private:
  IdItemTag _id;
};
using ItemTagPointer = std::shared_ptr<ItemTag>;

// A slot of a card, and the kind of item that it takes.
struct ItemSlotSchema {
  int32_t Slot = 0;
  ItemTagPointer Tag;
};

// An item of the catalogue.
class BaseItem {
 public:
  BaseItem(IdBaseItem id, RarityItem rarity, const Contents::ItemDescriptor& descriptor,
           std::vector<ItemTagPointer> tags);
  IdBaseItem Id() const { return _id; }
  const std::string& Name() const { return _name; }  // a text key, as the description is
  const std::string& Description() const { return _description; }
  int32_t Value() const { return _value; }
  const RarityItem& Rarity() const { return _rarity; }
  bool HasTag(const ItemTagPointer& tag) const;
  image::UrlDescriptorAsyncSprite SpriteURL() const;

 private:
  IdBaseItem _id;
  std::string _name, _description;
  int32_t _value;
  RarityItem _rarity;
  std::vector<ItemTagPointer> _tags;
};

// An item that the player owns.
class Item {
 public:
  static const Item EMPTY;  // stands for none

  explicit Item(std::shared_ptr<const BaseItem> baseItem) : _baseItem(std::move(baseItem)) {}
  int32_t Id = -1;  // says which one it is
  int32_t Level = 0, Xp = 0;
  int32_t PowerValue = 0;
  bool IsEquipped = false;  // on a card

  const std::shared_ptr<const BaseItem>& Base() const { return _baseItem; }
  const std::string& Name() const { return _baseItem->Name(); }
  const std::string& Description() const { return _baseItem->Description(); }
  int32_t BaseId() const { return _baseItem->Id().Value; }
  image::UrlDescriptorAsyncSprite SpriteUrl() const { return _baseItem->SpriteURL(); }
  float BaseValue() const { return float(_baseItem->Value()); }
  const RarityItem& Rarity() const { return _baseItem->Rarity(); }
  bool HasTag(const ItemTagPointer& tag) const { return _baseItem->HasTag(tag); }
  std::shared_ptr<Item> Clone() const { return std::make_shared<Item>(*this); }
  bool operator==(const Item& other) const { return Id == other.Id; }

 private:
  std::shared_ptr<const BaseItem> _baseItem;
};

}  // namespace AshvarKradel::item
