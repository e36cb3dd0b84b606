#include "ui/lists/records/zk_scroll_list.hpp"

#include <cmath>

#include "engine/base/number_text.hpp"
#include "engine/controls/input_field.hpp"
#include "ui/lists/records/zk_scroll_list_content.hpp"

using TamriskUI::ScrollbarDisplayMode;

void ZKScrollList::BeginLoading(const engine::ValueList& dataList) {
  listScroller->itemSelected = {};
  for (const engine::Value& record : dataList) record.AsTable();
}

void ZKScrollList::LoadData(engine::ValueList dataList, const std::vector<float>& sizes) {
  BeginLoading(dataList);
  listScroller->Reload(std::move(dataList), sizes, 0);
  ListLoop();
  ChooseScrollbar();
}

void ZKScrollList::LoadData(engine::ValueList dataList) {
  BeginLoading(dataList);
  engine::Vector2 size = listScroller->listItemSize;
  listScroller->Reload(std::move(dataList), directionScrollerList == direction::vertical ? size.y : size.x,
                       0);
  ListLoop();
  ChooseScrollbar();
}

void ZKScrollList::LoadDataGrid(engine::ValueList dataList, float index) {
  BeginLoading(dataList);
  listScroller->CalculateNbDataForGrid();
  listScroller->ReloadInGrid(std::move(dataList), listScroller->listItemSize,
                             index == -1 ? GetCurrentIndex() : index);
  ChooseScrollbar();
}

void ZKScrollList::ChooseScrollbar() {
  if (listScroller->loop) return;
  listScroller->SetScrollBarDisplayMode(listScroller->showScrollBar ? ScrollbarDisplayMode::ShowIfRelevant
                                                                    : ScrollbarDisplayMode::Never);
}

void ZKScrollList::ListLoop() {
  listScroller->SetScrollBarDisplayMode(listScroller->loop ? ScrollbarDisplayMode::Never
                                                           : ScrollbarDisplayMode::ShowIfRelevant);
  listScroller->StartLoop();
}

void ZKScrollList::JumpToIndex(const engine::InputField& jumpToInput) {
  if (auto index = engine::ParseDouble(jumpToInput.GetText())) listScroller->JumpToIndex(float(*index));
}

void ZKScrollList::OnScrolled(engine::Vector2 position) {
  listScroller->ScrollbarScrolled(directionScrollerList == direction::horizontal ? position.x : position.y);
}

void ZKScrollList::OnFirstFrame() {
  if (outlineOptimization) content = listScroller->scrollRect->_content->Get<ZKScrollListContent>();
}

void ZKScrollList::OnUpdate() {
  if (outlineOptimization && content)
    content->enableOutline(std::fabs(listScroller->scrollRect->Velocity().y) < velocityThreshold);
}
