#include "ui/cards/items/item_list.hpp"

#include <algorithm>

#include "data/items/item.hpp"
#include "engine/layout/layout_group.hpp"
#include "ui/cards/views/card_visual.hpp"

namespace zolvek::ui::card {

void ItemList::Build(CardVisual* card) {
  _card = card;
}

void ItemList::SetItems(std::vector<EquippedItem> items) {
  Clear();
  for (const EquippedItem& item : items) AddItem(item);
}

void ItemList::Clear() {
  for (auto& icon : _instances) engine::Destroy(icon->Owner());
  _instances.clear();
  _items.clear();
}

void ItemList::AddItem(const EquippedItem& item) {
  if (!item.Item) return;
  float size = Owner()->Size().x;
  Icon* icon = engine::Instantiate(collection::items::MakeItemIcon, this, Place{0, 0, size, size});
  icon->Owner()->SetAsFirstSibling();
  icon->FillWithItem(item.Item);
  icon->OnSelectItem.Add(this, &ItemList::ShowItem);
  _instances.emplace_back(icon);
  _items.push_back(item);
}

void ItemList::RemoveItemOnSlot(int32_t itemSlot) {
  for (ptrdiff_t place = std::ssize(_items) - 1; place >= 0; --place) {
    if (_items[size_t(place)].Slot != itemSlot) continue;
    engine::Destroy(_instances[size_t(place)]->Owner());
    _instances.erase(_instances.begin() + place);
    _items.erase(_items.begin() + place);
  }
}

const ItemList::EquippedItem* ItemList::GetItemById(int32_t id) const {
  auto found = std::ranges::find_if(_items, [id](auto& entry) { return entry.Item->Id == id; });
  return found == _items.end() ? nullptr : &*found;
}

ItemList::Icon* ItemList::GetItemDisplayerById(int32_t id) const {
  const EquippedItem* entry = GetItemById(id);
  return entry ? _instances[size_t(entry - _items.data())].get() : nullptr;
}

void ItemList::ShowItem(const cardRetriever::ItemPointer& item) {
  bool isDisplayed = _card->CurrentDisplayedItem == item;
  _card->ChangeItemAcquiredUITo(item);
  if (isDisplayed)
    _card->ToggleAcquiredSeal();
  else
    _card->ShowAcquiredSeal();
}

ItemList* MakeItemList(Parent parent, const Place& place) {
  auto* list = engine::Make<ItemList>(parent, place, "items");
  engine::Add<engine::VerticalLayout>(list)->SetSpacing(place.w / 6);
  return list;
}

}  // namespace zolvek::ui::card
