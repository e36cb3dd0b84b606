#pragma once
#include <cstdint>
#include <memory>

namespace AshvarKradel::item {
class Item;
}

namespace zolvek::ui::cardRetriever {

using ItemPointer = std::shared_ptr<AshvarKradel::item::Item>;

// An item in one of a card's slots.
struct EquippedItem {
  ItemPointer Item;
  int32_t Slot = 0;

  EquippedItem(ItemPointer item, int32_t slot) : Item(std::move(item)), Slot(slot) {}
  void ReplaceItemBy(ItemPointer newItem) { Item = std::move(newItem); }
};

}  // namespace zolvek::ui::cardRetriever
