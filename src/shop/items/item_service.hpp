#pragma once
#include <functional>

#include "data/service.hpp"
#include "shop/items/item_catalogue.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::item {

struct ItemRequest;

class ItemService : public Service<ItemService, IItemService> {
 public:
  const std::vector<ItemSlotSchema>& Slots() const override { return _catalogue.Slots(); }
  ItemSlotSchema GetOffensiveItemSlot() const override;
  ItemSlotSchema GetDefensiveItemSlot() const override;
  int32_t LevelMaximum() const override { return _catalogue.LevelMaximum(); }
  float GetItemMultiplierForLevel(int32_t level) const override { return _catalogue.MultiplierFor(level); }
  std::shared_ptr<const BaseItem> GetBaseItemWithId(IdBaseItem baseItemId) const override;

  std::vector<Price> GetLevelUpCostForItem(const Item& item) const override;
  std::vector<Price> GetRecycleGainsForItem(const Item& item) const override;
  std::vector<Price> GetRecycleGainsForMultipleItems(const Items& items) const override;
  std::vector<Price> GetUnequipCostsForItem(const Item& item) const override;

  const Items& PlayerItems() const override { return _playerItems; }
  std::shared_ptr<Item> GetItemFromId(int32_t itemId) const override;
  void ReloadItems() override;
  engine::Event<>& OnItemsLoaded() override { return _onItemsLoaded; }
  void UpdatePlayerItemsFrom(const std::vector<Contents::PlayerItems>& owned);

  void AskToEquipItemOnPlayerCard(std::shared_ptr<Item> item, const ItemSlotSchema& itemSlotSchema,
                                  int32_t playerCardId) override;
  void AskToUnequipItem(std::shared_ptr<Item> item, int32_t playerCardId) override;
  void AskToDestroyEquippedItem(std::shared_ptr<Item> item, int32_t playerCardId) override;
  void AskToLevelUpItem(std::shared_ptr<Item> item) override;
  void AskToRecycleItem(std::shared_ptr<Item> item) override;
  void AskToRecycleMultipleItems(Items items) override;

  engine::Event<>& OnSucceedToEquipItem() override { return _equip.succeeded; }
  Failure& OnFailToEquipItem() override { return _equip.failed; }
  engine::Event<>& OnSucceedToUnequipItem() override { return _unequip.succeeded; }
  Failure& OnFailToUnequipItem() override { return _unequip.failed; }
  engine::Event<>& OnSucceedToDestroyItem() override { return _destroy.succeeded; }
  Failure& OnFailToDestroyItem() override { return _destroy.failed; }
  engine::Event<>& OnSucceedUpgradeItem() override { return _upgrade.succeeded; }
  Failure& OnFailUpgradeItem() override { return _upgrade.failed; }
  engine::Event<>& OnSucceedToRecycleItem() override { return _recycle.succeeded; }
  Failure& OnFailToRecycleItem() override { return _recycle.failed; }

 private:
  struct Outcomes {
    engine::Event<> succeeded;
    Failure failed;
  };

  void OnDataReceived(const Contents::GetDataResponseData& data) override;
  void OnPlayerDataReceived(const Contents::GetDataResponseData& data) override;
  // The reply only says yes or no: after a yes, the client makes the same change by its own tables.
  void Ask(std::shared_ptr<ItemRequest> request, Outcomes& outcomes, std::function<void()> change);
  engine::Routine SendAndChange(std::shared_ptr<ItemRequest> request, Outcomes* outcomes,
                                std::function<void()> change);
  void LevelUpItem(Item& item);
  void RecycleMultipleItems(const Items& items);
  void DestroyItem(const Item& item);

  Uses<Player::LocalPlayerAccountService> _playerAccount;
  ItemCatalogue _catalogue;
  Items _playerItems;
  engine::Event<> _onItemsLoaded;
  Outcomes _equip, _unequip, _destroy, _upgrade, _recycle;
};

}  // namespace AshvarKradel::item
