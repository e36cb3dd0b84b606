#pragma once
#include "data/player/price.hpp"
#include "engine/ui/build.hpp"
#include "ui/cards/catalogue/equipped_item.hpp"
#include "ui/widgets/text_slots.hpp"

// What the items panel, the list, the upgrader and their questions show items and prices with.
namespace zolvek::ui::collection::items {

class LightweightDisplayerItem;
using cardRetriever::ItemPointer;

// An owned item with its words. Its scene places the three.
struct ItemDisplayer {
  engine::Ref<LightweightDisplayerItem> _icon;
  engine::Ref<TextParser> _name, _description;  // the second may be left out
  ItemPointer DisplayedItem;

  void Build(ItemPointer item);  // null leaves its place empty
  bool IsEmpty() const { return !DisplayedItem; }
};

// Amounts side by side, each behind the icon of its currency. Those that find no slot are left out.
struct PriceSlots {
  std::vector<SpriteWithText> _slots;

  void Show(const std::vector<AshvarKradel::Price>& prices, const char* before, const char* after = "") const;
};
PriceSlots MakePriceSlots(engine::Parent parent, const engine::Place& place, int count = 3,
                          float align = 0.5f);

}  // namespace zolvek::ui::collection::items
