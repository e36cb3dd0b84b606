#pragma once
#include "collection/detail/items/item_views.hpp"
#include "ui/cards/catalogue/card_infos.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
}

namespace zolvek::ui::collection::card::overview {

class ItemActions;

// The items panel: what a card carries in its two slots.
class ItemsCardOverviewCollection : public engine::Component {
 public:
  struct SlotView {
    engine::Ref<engine::SceneObject> whole, empty, change;
    items::ItemDisplayer displayer;
    engine::Ref<extension::runtime::ui::animate::AnimateBase> pulse;
  };
  std::array<SlotView, 2> _slots;  // set in the template; the top one first

  void Build(const cardRetriever::CardInfos& cardInfos, ItemActions* actions);
  void AnimatePulseOnEmptySlot();
  void ChangeItem(size_t slot);
  void UpgradeItem(const items::ItemPointer& item);

 private:
  engine::Ref<ItemActions> _actions;
};

ItemsCardOverviewCollection* MakeItemsPanel(engine::Parent panel);

}  // namespace zolvek::ui::collection::card::overview
