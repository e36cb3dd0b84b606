#include "ui/cards/catalogue/card_infos.hpp"

#include <algorithm>

#include "data/items/item.hpp"

namespace zolvek::ui::cardRetriever {

using AshvarKradel::item::ItemSlotSchema;

bool CardInfos::ContainsAgregat(const std::vector<AgregatInfos>& agregats) const {
  return std::ranges::all_of(agregats, [&](auto& one) { return std::ranges::count(Agregats, one) > 0; });
}

CardTypes CardInfos::ReturnType() const {
  if (IsEx) return CardTypes::EX;
  if (CardName.find("[SV]") != CardName.npos) return CardTypes::SV;
  return CardName.find(" EV") != CardName.npos ? CardTypes::EV : CardTypes::NORMAL;
}

void CardInfos::EquipItem(const ItemPointer& item, const ItemSlotSchema& slotSchema) {
  for (EquippedItem& equipped : Items)
    if (equipped.Slot == slotSchema.Slot) equipped.ReplaceItemBy(item);
  if (!HasItemInSlot(slotSchema)) Items.emplace_back(item, slotSchema.Slot);
  item->IsEquipped = true;
}

void CardInfos::UnequipItem(const ItemPointer& item) {
  auto found = std::ranges::find(Items, item, &EquippedItem::Item);
  if (found == Items.end()) return;
  item->IsEquipped = false;
  Items.erase(found);
}

int32_t CardInfos::GetItemSlot(const ItemPointer& item) const {
  auto found = std::ranges::find(Items, item, &EquippedItem::Item);
  return found == Items.end() ? -1 : found->Slot;
}

bool CardInfos::HasItemInSlot(const ItemSlotSchema& itemSlotSchema) const {
  return std::ranges::count(Items, itemSlotSchema.Slot, &EquippedItem::Slot) > 0;
}

}  // namespace zolvek::ui::cardRetriever
