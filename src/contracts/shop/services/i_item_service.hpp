#pragma once
#include "data/items/item.hpp"
#include "data/player/price.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::item {

using Items = std::vector<std::shared_ptr<Item>>;

// The catalogue of items, and those that the player owns.
struct IItemService {
  using Failure = engine::Event<const std::string& /*a text key; empty when the server gave no reason*/>;
  virtual ~IItemService() = default;

  // ---- the catalogue
  virtual const std::vector<ItemSlotSchema>& Slots() const = 0;  // of a card, by their numbers
  // A slot that the game's data lacks has the number -1, and takes no item.
  virtual ItemSlotSchema GetOffensiveItemSlot() const = 0;
  virtual ItemSlotSchema GetDefensiveItemSlot() const = 0;
  virtual int32_t LevelMaximum() const = 0;
  virtual float GetItemMultiplierForLevel(int32_t level) const = 0;
  // Never null: that of Item::EMPTY for an unknown id.
  virtual std::shared_ptr<const BaseItem> GetBaseItemWithId(IdBaseItem baseItemId) const = 0;

  // ---- costs and gains; empty when the game's data names none
  virtual std::vector<Price> GetLevelUpCostForItem(const Item& item) const = 0;
  virtual std::vector<Price> GetRecycleGainsForItem(const Item& item) const = 0;
  virtual std::vector<Price> GetRecycleGainsForMultipleItems(const Items& items) const = 0;
  virtual std::vector<Price> GetUnequipCostsForItem(const Item& item) const = 0;

  // ---- the player's own
  virtual const Items& PlayerItems() const = 0;                           // by their ids
  virtual std::shared_ptr<Item> GetItemFromId(int32_t itemId) const = 0;  // null when there is none such
  virtual void ReloadItems() = 0;
  virtual engine::Event<>& OnItemsLoaded() = 0;  // none is known to be on a card yet

  // ---- calls to the server. Each ends with one of its two events, when all has been changed.
  virtual void AskToEquipItemOnPlayerCard(std::shared_ptr<Item> item, const ItemSlotSchema& itemSlotSchema,
                                          int32_t playerCardId) = 0;
  virtual engine::Event<>& OnSucceedToEquipItem() = 0;
  virtual Failure& OnFailToEquipItem() = 0;

  virtual void AskToUnequipItem(std::shared_ptr<Item> item, int32_t playerCardId) = 0;  // costs; it stays
  virtual engine::Event<>& OnSucceedToUnequipItem() = 0;
  virtual Failure& OnFailToUnequipItem() = 0;

  virtual void AskToDestroyEquippedItem(std::shared_ptr<Item> item, int32_t playerCardId) = 0;
  virtual engine::Event<>& OnSucceedToDestroyItem() = 0;
  virtual Failure& OnFailToDestroyItem() = 0;

  virtual void AskToLevelUpItem(std::shared_ptr<Item> item) = 0;
  virtual engine::Event<>& OnSucceedUpgradeItem() = 0;
  virtual Failure& OnFailUpgradeItem() = 0;

  virtual void AskToRecycleItem(std::shared_ptr<Item> item) = 0;
  virtual void AskToRecycleMultipleItems(Items items) = 0;
  virtual engine::Event<>& OnSucceedToRecycleItem() = 0;
  virtual Failure& OnFailToRecycleItem() = 0;
};

}  // namespace AshvarKradel::item
