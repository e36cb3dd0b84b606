#include "collection/detail/items/item_actions.hpp"

#include "collection/detail/items/item_lister_overview_collection.hpp"
#include "collection/detail/items/item_upgrader_overview_collection.hpp"
#include "collection/detail/items/slot_image_popup_approve.hpp"
#include "system/screens/framed_call.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::collection::card::overview {

static ServerKey SacrificeInProgress() {
  return {"_SACRIFICE_IN_PROGRESS", "Sacrifice in Progress"};
}

static ServerKey SacrificeLabel() {
  return {"_SACRIFICE", "Sacrifier"};
}

void ItemActions::AddLinks() {
  auto& service = *_itemService;
  service.OnItemsLoaded().Add(this, &ItemActions::ShowWhatIsOwned);
  service.OnSucceedToEquipItem().Add(this, &ItemActions::OnSuccess);
  service.OnSucceedUpgradeItem().Add(this, &ItemActions::OnSuccess);
  service.OnSucceedToRecycleItem().Add(this, &ItemActions::OnItemsMoved);
  service.OnSucceedToDestroyItem().Add(this, &ItemActions::OnItemsMoved);
  service.OnSucceedToUnequipItem().Add(this, &ItemActions::OnItemsMoved);
  for (auto* failure :
       {&service.OnFailToEquipItem(), &service.OnFailUpgradeItem(), &service.OnFailToRecycleItem(),
        &service.OnFailToDestroyItem(), &service.OnFailToUnequipItem()})
    failure->Add(this, &ItemActions::ShowPopupError);
}

cardRetriever::CardRow ItemActions::Card() const {
  return cardRetriever::CardInfosRetriever::Instance()->GetCardInfos(_cardId);
}

bool ItemActions::DoesCardHasAnItemOnSlot(const ItemSlotSchema& schema) const {
  return Card()->HasItemInSlot(schema);
}

void ItemActions::OpenItemList(const ItemSlotSchema& schema) {
  _itemListUI->Build(_itemService->PlayerItems(), schema);
  _itemListUI->Open();
  _itemUpgradeUI->Close();
}

void ItemActions::ShowItemInformations(ItemPointer item) {
  _itemUpgradeUI->Open();
  _itemUpgradeUI->Build(std::move(item));
  _itemListUI->Close();
}

// ---- asking

AshvarKradel::item::IItemService& ItemActions::Waiting(ServerKey message) {
  _popupWait = popup::ShowWait(std::move(message));
  return *_itemService;
}

void ItemActions::SetItemOnSlot(ItemPointer item, const ItemSlotSchema& schema) {
  if (DoesCardHasAnItemOnSlot(schema)) return ShowPopupError("_ITEM_SLOT_ALREADY_OCCUPIED");
  int32_t card = PlayerCardId();
  Waiting().AskToEquipItemOnPlayerCard(std::move(item), schema, card);
}

void ItemActions::LevelUpItem(ItemPointer item) {
  Waiting().AskToLevelUpItem(std::move(item));
}

void ItemActions::OpenRecyclePopupForItem(ItemPointer item) {
  _slotImagePopupApprove->Ask(
      {.Content = {"_SACRIFICE_PROMPT",
                   "Voulez-vous sacrifier cet objet et reçevoir les ressource suivantes?"},
       .Item = item,
       .Price = _itemService->GetRecycleGainsForItem(*item),
       .Approve = SacrificeLabel(),
       .OnApprove = {this, [this, item] { Waiting(SacrificeInProgress()).AskToRecycleItem(item); }}});
}

void ItemActions::OpenRecyclePopupForMultipleItems(AshvarKradel::item::Items selectedItems) {
  _slotImagePopupApprove->Ask(
      {.Content = {"_SACRIFICE_MULTIPLE_PROMPT",
                   "Voulez-vous sacrifier {X} objets et reçevoir les ressource suivantes?"},
       .ContentVariables = {std::to_string(selectedItems.size())},
       .Price = _itemService->GetRecycleGainsForMultipleItems(selectedItems),
       .Approve = SacrificeLabel(),
       .OnApprove = {this, [this, selectedItems] {
                       Waiting(SacrificeInProgress()).AskToRecycleMultipleItems(selectedItems);
                     }}});
}

void ItemActions::OpenUnequipPopupForItemWithCost(ItemPointer item) {
  _slotImagePopupApprove->Ask(
      {.Content = {"_UNEQUIP_PROMPT",
                   "Voulez-vous déséquiper cet objet contre le paiements de ses ressources? Vous conserverez "
                   "l'objet."},
       .Item = item,
       .Price = _itemService->GetUnequipCostsForItem(*item),
       .IsCost = true,
       .Approve = {"_BTN_PAY", "Payer"},
       .OnApprove = {this, [this, item, card = PlayerCardId()] { Waiting().AskToUnequipItem(item, card); }}});
}

void ItemActions::OpenUnequipPopupForSlot(const ItemSlotSchema& schema) {
  for (auto& equipped : Card()->Items)
    if (equipped.Slot == schema.Slot) return OpenUnequipPopupForItemWithCost(equipped.Item);
}

void ItemActions::AskToDestroyItem(ItemPointer item) {
  popup::Ask({"_DESTROY_ITEM",
              "Are you sure to unequip this item by destroying it? You will permanently lose this item."},
             {this, [this, item, card = PlayerCardId()] { Waiting().AskToDestroyEquippedItem(item, card); }});
}

// ---- outcomes

void ItemActions::OnSuccess() {
  _popupWait.Hide();
  ShowWhatIsOwned();
}

// One was taken off, or is no more.
void ItemActions::OnItemsMoved() {
  _itemUpgradeUI->Close();
  OnSuccess();
}

// What a lost answer has changed comes with the player's items.
void ItemActions::ShowWhatIsOwned() {
  OnItemsChanged();
  _itemUpgradeUI->Rebuild();
  _itemListUI->RebuildWithItems(_itemService->PlayerItems());
}

void ItemActions::ShowPopupError(const std::string& error) {
  _popupWait.Hide();
  popup::TellFailure(error);
}

ItemActions* AddItemActions(engine::Parent page) {
  auto* actions = engine::Add<ItemActions>(page);
  actions->_itemListUI = MakeItemLister(page, actions);
  actions->_itemUpgradeUI = MakeItemUpgrader(page, actions);
  actions->_slotImagePopupApprove = MakeSlotImagePopupApprove(page);
  return actions;
}

}  // namespace zolvek::ui::collection::card::overview
