#pragma once
#include <functional>
#include <vector>

#include "engine/controls/scroll_view.hpp"
#include "engine/ui/build.hpp"
#include "ui/lists/records/list_item_base.hpp"

namespace TamriskUI {

enum class ScrollbarDisplayMode { ShowIfRelevant = 0, Always = 1, Never = 2 };

// A recycling list of tables: of one size, each of its own size, or in a grid; also without end. It makes
// items as far as the view needs them. A UID is a place along the list: a record, or a row of the grid. An
// endless list holds them three times and stays in the middle copy.
class TamriskScroller : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::ScrollView> scrollRect;  // its direction is the list's
  engine::Ref<engine::Scrollbar> scrollbar;    // the scroll view's own, if any
  engine::Ref<engine::Scrollbar> scrollbarSlave;
  std::function<ListItemBase*(engine::Parent)> listItemTemplate;
  engine::Vector2 listItemSize;  // of what the template builds
  ScrollbarDisplayMode scrollbarDisplayMode = ScrollbarDisplayMode::ShowIfRelevant;
  bool loop = false, showScrollBar = false, dataInGrid = false;
  float spacing = -1;  // in a grid, a negative one shares the free room equally
  float bottomPadding = 20;

  engine::Callback<ListItemBase*> itemSelected;
  engine::Callback<ListItemBase*, int> itemSelectedInt;
  engine::Callback<ListItemBase*, float> itemSelectedFloat;
  engine::Callback<ListItemBase*, const std::string&> itemSelectedString;
  void ItemSelected(ListItemBase* item) { itemSelected(item); }
  void ItemSelected(ListItemBase* item, int arg) { itemSelectedInt(item, arg); }
  void ItemSelected(ListItemBase* item, float arg) { itemSelectedFloat(item, arg); }
  void ItemSelected(ListItemBase* item, const std::string& arg) { itemSelectedString(item, arg); }

  // A start that isn't 0 is taken no further down than the list stands; for a new grid, no further up.
  void Reload(engine::ValueList data, float listItemSize, float startDataIndex);
  void Reload(engine::ValueList data, const std::vector<float>& listItemSizes, float startDataIndex);
  void CalculateNbDataForGrid();
  void ReloadInGrid(engine::ValueList data, engine::Vector2 itemSize, float startDataIndex);
  void ReloadInGrid(float startDataIndex) { ShowAgain(startDataIndex); }
  void ClearListIntem();
  void ClearListUIAndDatas();

  void JumpToIndex(float dataIndex);
  void ScrollbarScrolled(float value);
  void StartLoop();
  void ToggleLoop(bool active);
  void SetScrollBarDisplayMode(ScrollbarDisplayMode displayMode);
  void ToggleMask(bool active);

  float GetCurrentIndex() const { return _currentIndex; }
  int GetNbItemInMainSide() const { return nbItemInMainSide; }
  ListItemBase* FindListItemBaseWithDataIndex(int dataIndex) const;  // null when no item has it

  void OnCreate() override;
  void OnLayout() override;

 private:
  bool IsVertical() const { return scrollRect->_vertical; }
  float Along(engine::Vector2 size) const { return IsVertical() ? size.y : size.x; }
  float Across(engine::Vector2 size) const { return IsVertical() ? size.x : size.y; }
  float ViewportSize() const;
  float HiddenSize() const;
  int PerRow() const { return dataInGrid ? nbItemInMainSide : 1; }
  int RowCount() const;
  float ListSize() const;
  float SizeOfRow(int row) const;
  float PositionOf(float uid) const;
  float UidAt(float pastViewportStart) const;

  void ShowAgain(float startDataIndex);  // from there, or from where the list stands if that is above
  void SizeContainer();
  void ShowScrollbar();
  void ScrollTo(float uid);
  void Refresh(bool forced);
  void Recycle(int first, int last, bool forced);
  ListItemBase* NewItem();
  void Assign(ListItemBase& item, int uid, int column);

  engine::ValueList _data;
  float _constantSize = -1;             // -1: each has its own
  std::vector<float> _listItemOffsets;  // then: where each ends
  float _spacing = 0, _padding = 0;
  int nbItemInMainSide = 0;
  std::vector<engine::Ref<ListItemBase>> _listItems;
  float _currentIndex = 0;
  int _lastFirstDataUIDInt = -1, _lastLastDataUIDInt = -1;
  bool isLoaded = false, _scrollActive = false;
  float _lastScrollRectSize = -1;
};

}  // namespace TamriskUI
