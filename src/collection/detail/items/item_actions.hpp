#pragma once
#include "contracts/shop/services/i_item_service.hpp"
#include "engine/ui/build.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/popups.hpp"
#include "ui/cards/catalogue/card_infos.hpp"

namespace zolvek::ui::collection::card::overview {

class ItemListerOverviewCollection;
class ItemUpgraderOverviewCollection;
class SlotImagePopupApprove;

// All that the detail page does with items: it asks the player, then the item service, and shows the outcome.
class ItemActions : public engine::Component {
 public:
  using ItemPointer = cardRetriever::ItemPointer;
  using ItemSlotSchema = AshvarKradel::item::ItemSlotSchema;

  engine::Event<> OnItemsChanged;
  // set in the scene
  engine::Ref<ItemListerOverviewCollection> _itemListUI;
  engine::Ref<ItemUpgraderOverviewCollection> _itemUpgradeUI;
  engine::Ref<SlotImagePopupApprove> _slotImagePopupApprove;

  void AddLinks();
  void SetCard(std::string cardId) { _cardId = std::move(cardId); }
  bool DoesCardHasAnItemOnSlot(const ItemSlotSchema& schema) const;

  void OpenItemList(const ItemSlotSchema& schema);
  void ShowItemInformations(ItemPointer item);

  void SetItemOnSlot(ItemPointer item, const ItemSlotSchema& schema);
  void LevelUpItem(ItemPointer item);
  // These ask first.
  void OpenRecyclePopupForItem(ItemPointer item);
  void OpenRecyclePopupForMultipleItems(AshvarKradel::item::Items selectedItems);
  void OpenUnequipPopupForItemWithCost(ItemPointer item);
  void OpenUnequipPopupForSlot(const ItemSlotSchema& schema);
  void AskToDestroyItem(ItemPointer item);

  void ShowPopupError(const std::string& error);

 private:
  cardRetriever::CardRow Card() const;
  int32_t PlayerCardId() const { return std::stoi(Card()->PlayerCardId); }
  // The service, for one call. The player waits until it has ended, so that no second tap pays twice.
  AshvarKradel::item::IItemService& Waiting(ServerKey message = ServerKey::EmptyServerKey());
  void OnSuccess();
  void OnItemsMoved();
  void ShowWhatIsOwned();

  Uses<AshvarKradel::item::IItemService> _itemService;
  std::string _cardId;
  popup::Wait _popupWait;
};

// With the list, the upgrader and their question, all closed, over what the page has so far.
ItemActions* AddItemActions(engine::Parent page);

}  // namespace zolvek::ui::collection::card::overview
