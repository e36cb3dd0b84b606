#pragma once
#include "collection/detail/items/item_views.hpp"
#include "contracts/shop/services/i_item_service.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::ui {
class ListState;
}  // namespace zolvek::ui

namespace zolvek::ui::collection::card::overview {

class ItemActions;
class ItemLineDisplayer;
class SelectorItem;

// The free items that fit one slot. A tap opens a bubble on one, or marks it when several are to go at once.
class ItemListerOverviewCollection : public BaseCanvas {
 public:
  using Items = AshvarKradel::item::Items;
  using ItemCarousel = carousel::VerticalScrollCarousel<ItemLineDisplayer, Items>;
  static constexpr int32_t MARGE_BEFORE_SHOWING_THE_MAX_ITEM_TO_RECYCLE_AT_ONCE = 20;

  void AddWidgets(engine::Parent page, ScreenFrame* frame, ItemActions* actions);  // for the scene

  void Build(const Items& allItems, const AshvarKradel::item::ItemSlotSchema& schemaItem);
  void RebuildWithItems(const Items& allItems);  // what is marked and still listed stays marked
  void Open() override;

  void SelectItem(const items::ItemPointer& item, const engine::SceneObject* cell);
  bool IsSelected(const items::ItemPointer& item) const { return std::ranges::count(_selectedItems, item); }

 private:
  void ToggleSelectedItem(const items::ItemPointer& item);
  void ToggleMultiSelection();
  void CloseSelector();
  void UpdateButtons();
  void EquipItem();

  engine::Ref<ScreenFrame> _frame;
  engine::Ref<ItemActions> _actions;
  engine::Ref<ItemCarousel> _carousel;
  engine::Ref<SelectorItem> _selector;
  engine::Ref<ListState> _noItemsUI;
  engine::Ref<engine::Button> _useButton, _recycleAllButton;
  engine::Ref<engine::SceneObject> _slotTaken;
  engine::Ref<TextParser> _multiSelectionText, _textLimiterItemsToRecycleAtOnce;

  AshvarKradel::item::ItemSlotSchema _schema;
  Items _selectedItems;
  int32_t _maxItemToRecycleAtTheSameTime = 0;
  bool _isInMultiSelection = false;
};

ItemListerOverviewCollection* MakeItemLister(engine::Parent page, ItemActions* actions);

}  // namespace zolvek::ui::collection::card::overview
