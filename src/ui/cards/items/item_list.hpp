#pragma once
#include "ui/cards/items/lightweight_displayer_item.hpp"

namespace zolvek::ui::card {

class CardVisual;

// The items on a card.
class ItemList : public engine::Component {
 public:
  using EquippedItem = cardRetriever::EquippedItem;
  using Icon = collection::items::LightweightDisplayerItem;

  void Build(CardVisual* card);
  const std::vector<EquippedItem>& Items() const { return _items; }
  void SetItems(std::vector<EquippedItem> items);
  void Clear();
  void AddItem(const EquippedItem& item);
  void RemoveItemOnSlot(int32_t itemSlot);
  // Null when there is none.
  const EquippedItem* GetItemById(int32_t id) const;
  Icon* GetItemDisplayerById(int32_t id) const;
  void ShowItem(const cardRetriever::ItemPointer& item);  // in the card's acquired panel

 private:
  engine::Ref<CardVisual> _card;
  std::vector<EquippedItem> _items;
  std::vector<engine::Ref<Icon>> _instances;  // in the same order
};

// A column as wide as its icons.
ItemList* MakeItemList(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::card
