#include "ui/lists/records/tamrisk_scroller.hpp"

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/base/log.hpp"
#include "engine/controls/scrollbar.hpp"
#include "engine/ui/mask.hpp"

namespace TamriskUI {

using engine::ValueList;
using engine::Vector2;

// ---- measures

float TamriskScroller::ViewportSize() const {
  return Along(scrollRect->_viewport->Size());
}

float TamriskScroller::HiddenSize() const {
  return std::max(Along(scrollRect->_content->Size()) - ViewportSize(), 0.f);
}

int TamriskScroller::RowCount() const {
  return PerRow() > 0 ? (int(_data.size()) + PerRow() - 1) / PerRow() : 0;
}

float TamriskScroller::ListSize() const {
  if (RowCount() == 0) return 0;
  if (_constantSize < 0) return _listItemOffsets.back();
  int gaps = dataInGrid ? int(_data.size()) / PerRow() : RowCount() - 1;
  return _constantSize * float(RowCount()) + _spacing * float(gaps);
}

float TamriskScroller::SizeOfRow(int row) const {
  if (_constantSize >= 0) return _constantSize;
  return _listItemOffsets[row] - (row > 0 ? _listItemOffsets[row - 1] : 0);
}

float TamriskScroller::PositionOf(float uid) const {
  if (_constantSize >= 0) return (_constantSize + _spacing) * uid;
  int whole = int(uid), row = whole % RowCount();
  float start = float(whole / RowCount()) * ListSize() + _listItemOffsets[row] - SizeOfRow(row);
  return start + (uid - float(whole)) * SizeOfRow(row);
}

float TamriskScroller::UidAt(float pastViewportStart) const {
  if (RowCount() == 0 || _constantSize == 0) return 0;
  Vector2 position = scrollRect->NormalizedPosition();
  float x =
      pastViewportStart + std::clamp(IsVertical() ? 1 - position.y : position.x, 0.f, 1.f) * HiddenSize();
  if (_constantSize > 0) {
    float gaps = std::floor(x / std::max(_constantSize + _spacing, 1.f));
    return std::min((x - _spacing * gaps) / _constantSize, gaps + 1);  // a gap is no row, however high
  }
  float copies = loop ? std::floor(x / ListSize()) : 0, last = float(RowCount() * (loop ? 3 : 1) - 1);
  x -= copies * ListSize();
  int row = int(std::ranges::lower_bound(_listItemOffsets, x) - _listItemOffsets.begin());
  if (row == RowCount()) return last;
  float uid = float(row + 1) - (_listItemOffsets[row] - x) / SizeOfRow(row);
  return std::min(uid + copies * float(RowCount()), last);
}

// ---- loading

void TamriskScroller::Reload(ValueList data, float listItemSize, float startDataIndex) {
  _data = std::move(data);
  _constantSize = std::max(listItemSize, 0.f);
  _spacing = spacing;
  ShowAgain(startDataIndex);
}

void TamriskScroller::Reload(ValueList data, const std::vector<float>& listItemSizes, float startDataIndex) {
  if (data.size() != listItemSizes.size())
    return engine::LogError("The data (" + std::to_string(data.size()) + ") and listItemSizes (" +
                            std::to_string(listItemSizes.size()) + ") counts are not equal");
  _data = std::move(data);
  _constantSize = -1;
  _listItemOffsets.clear();
  float end = 0;
  for (float size : listItemSizes) _listItemOffsets.push_back(end += std::max(size, 1.f));
  SizeContainer();
  JumpToIndex(startDataIndex);
}

void TamriskScroller::CalculateNbDataForGrid() {
  float side = Across(scrollRect->_content->Size()), item = std::max(Across(listItemSize), 1.f);
  if (spacing < 0) {
    nbItemInMainSide = int(side / item);
    _spacing = _padding = (side - item * float(nbItemInMainSide)) / float(nbItemInMainSide + 1);
    return;
  }
  nbItemInMainSide = int((side + spacing) / (item + spacing));
  _spacing = spacing;
  _padding = (side - std::max(float(nbItemInMainSide) * (item + spacing) - spacing, 0.f)) / 2;
}

void TamriskScroller::ReloadInGrid(ValueList data, Vector2 itemSize, float startDataIndex) {
  _data = std::move(data);
  _constantSize = std::max(Along(itemSize), 0.f);
  SizeContainer();
  JumpToIndex(startDataIndex == 0 ? 0 : std::max(startDataIndex, UidAt(0)));
}

void TamriskScroller::ShowAgain(float startDataIndex) {
  SizeContainer();
  JumpToIndex(std::min(startDataIndex, UidAt(0)));
}

void TamriskScroller::SizeContainer() {
  float length = ListSize() * (loop ? 3 : 1) + (IsVertical() ? bottomPadding : 0);
  _scrollActive = false;  // until the jump that follows
  if (ListSize() < ViewportSize()) {
    length = ViewportSize();
    scrollRect->_content->SetAnchoredPosition({});
    scrollRect->_movement = engine::ScrollView::Movement::Clamped;
  }
  Vector2 size = scrollRect->_content->Size();
  scrollRect->_content->SetSize(IsVertical() ? Vector2{size.x, length} : Vector2{length, size.y});
  ShowScrollbar();
}

void TamriskScroller::ClearListIntem() {
  for (auto& item : _listItems) engine::Destroy(item->Owner());
  _listItems.clear();
  _lastFirstDataUIDInt = _lastLastDataUIDInt = -1;
}

void TamriskScroller::ClearListUIAndDatas() {
  ClearListIntem();
  _data.clear();
}

// ---- moving

void TamriskScroller::ScrollTo(float uid) {
  if (HiddenSize() <= 0 || RowCount() == 0) return;
  float part = std::min(PositionOf(uid) / HiddenSize(), 1.f);
  bool wasActive = std::exchange(_scrollActive, false);
  scrollRect->SetNormalizedPosition(IsVertical() ? Vector2{0, 1 - part} : Vector2{part, 1});
  _scrollActive = wasActive;
}

void TamriskScroller::JumpToIndex(float dataIndex) {
  float rows = float(RowCount()), uid = std::isfinite(dataIndex) && dataIndex > 0 ? dataIndex : 0;
  if (rows > 0) ScrollTo(loop ? std::fmod(uid, rows) + rows : std::min(uid, rows));
  Refresh(true);
  _scrollActive = true;
}

void TamriskScroller::ScrollbarScrolled(float value) {
  if (_data.empty() || !_scrollActive) return;
  Refresh(false);
  if (!scrollbarSlave) return;
  float content = scrollRect->_content->Size().y;
  scrollbarSlave->SetHandleSize(content > 0 ? scrollRect->_viewport->Size().y / content : 1);
  scrollbarSlave->SetValue(std::clamp(value, 0.f, 1.f));
}

void TamriskScroller::StartLoop() {
  SizeContainer();
  JumpToIndex(RowCount() > 0 ? std::fmod(_currentIndex, float(RowCount())) : 0);
}

void TamriskScroller::ToggleLoop(bool active) {
  if (std::exchange(loop, active) != active) StartLoop();
}

// ---- looks

void TamriskScroller::SetScrollBarDisplayMode(ScrollbarDisplayMode displayMode) {
  scrollbarDisplayMode = displayMode;
  ShowScrollbar();
}

void TamriskScroller::ShowScrollbar() {
  using enum ScrollbarDisplayMode;
  bool relevant = scrollbarDisplayMode == ShowIfRelevant && ListSize() >= ViewportSize();
  if (scrollbar) scrollbar->Owner()->SetActive(scrollbarDisplayMode == Always || relevant);
}

void TamriskScroller::ToggleMask(bool active) {
  if (auto* mask = scrollRect->_viewport->Get<engine::Mask>()) mask->SetEnabled(active);
}

void TamriskScroller::OnCreate() {
  if (scrollRect) ShowScrollbar();
}

void TamriskScroller::OnLayout() {
  if (isLoaded && ViewportSize() != _lastScrollRectSize) Refresh(false);
}

// ---- recycling

void TamriskScroller::Refresh(bool forced) {
  isLoaded = true;
  _lastScrollRectSize = ViewportSize();
  float rows = float(RowCount()), uid = UidAt(0);
  if (loop && uid >= 2 * rows) ScrollTo(uid - rows);
  if (loop && uid < rows - 0.001f) ScrollTo(uid + rows);
  _currentIndex = UidAt(0);

  bool repeats = loop && HiddenSize() > 0;
  int first = std::max(int(_currentIndex), 0);
  int last = std::min(int(std::ceil(UidAt(ViewportSize()))), RowCount() * (repeats ? 3 : 1) - 1);
  if (forced || first != _lastFirstDataUIDInt || last != _lastLastDataUIDInt) Recycle(first, last, forced);
  _lastFirstDataUIDInt = first;
  _lastLastDataUIDInt = last;
}

void TamriskScroller::Recycle(int first, int last, bool forced) {
  std::set<int> inUse;
  std::vector<ListItemBase*> free;
  for (auto& item : _listItems) {
    if (!forced && item->UID >= first && item->UID <= last) {
      item->SetIsActive(item->Show || item->UID == first || item->UID == last);
      inUse.insert(item->UID);
    } else {
      item->UID = item->DataIndex = -1;
      free.push_back(item.get());
    }
  }
  for (int uid = first; uid <= last; ++uid) {
    int records =
        inUse.contains(uid) ? 0 : std::min(PerRow(), int(_data.size()) - uid % RowCount() * PerRow());
    for (int column = 0; column < records; ++column) {
      if (free.empty()) free.push_back(NewItem());
      Assign(*free.back(), uid, column);
      free.pop_back();
    }
  }
  for (ListItemBase* item : free) item->SetIsActive(false);
}

ListItemBase* TamriskScroller::NewItem() {
  engine::Construction construction;
  ListItemBase* item = listItemTemplate(scrollRect->_content.get());
  item->ItemIndex = int(_listItems.size());
  item->Owner()->SetName("Item_" + std::to_string(item->ItemIndex));
  item->Scroller = this;
  _listItems.push_back(item);
  return item;
}

void TamriskScroller::Assign(ListItemBase& item, int uid, int column) {
  int row = uid % RowCount();
  float along = PositionOf(float(uid)), length = SizeOfRow(row), breadth = Across(listItemSize);
  float across = dataInGrid ? _padding + float(column) * (breadth + _spacing) : 0;
  engine::SetPlace(item.Owner(), IsVertical() ? engine::Place{across, along, breadth, length}
                                              : engine::Place{along, across, length, breadth});
  item.UID = uid;
  item.DataIndex = row * PerRow() + column;
  item.SetIsActive(true);
  item.SetData(_data[item.DataIndex]);
}

ListItemBase* TamriskScroller::FindListItemBaseWithDataIndex(int dataIndex) const {
  for (auto& item : _listItems)
    if (item->DataIndex == dataIndex) return item.get();
  return nullptr;
}

}  // namespace TamriskUI
