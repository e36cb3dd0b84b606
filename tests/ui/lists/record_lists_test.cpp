/*
 * Checks a scroller that shows long lists of records with a few items, as rows of their own sizes,
 * as a grid and as an endless loop. The fixture puts the scroller and the list on one scroll view
 * and wires them by hand, so that a drag of the view reaches the list through its change event.
 * Tests then load records and ask where a numbered record is on the screen.
 */
#include <gtest/gtest.h>

#include "engine/controls/scrollbar.hpp"
#include "engine/object/scene.hpp"
#include "skin/controls/scroller.hpp"
#include "support/finger.hpp"
#include "ui/lists/records/zk_scroll_list.hpp"
#include "ui/lists/records/zk_scroll_list_content.hpp"

using namespace engine;

namespace {

ValueList Records(int count) {
  ValueList records;
  for (int i = 0; i < count; ++i) records.push_back(Value::Table({{"number", i}}));
  return records;
}

class RecordLists : public testing::Test {
 protected:
  RecordLists() {
    SetPlace(screen, {});
    scroller->scrollRect = view;
    scroller->scrollbar = view->_verticalBar;
    scroller->spacing = 0;
    scroller->listItemSize = {300, 100};
    scroller->listItemTemplate = [](Parent parent) { return Add<ZKListItem>(Make<Outline>(parent)); };
    list->listScroller = scroller;
    view->_changed.Add(list, &ZKScrollList::OnScrolled);
  }
  // Throws when the record has no active item, because there is no place to return; the test then
  // fails with the record's number. The data check catches an item that was reused without being
  // refilled.
  Rect PlaceOfRecord(int number) {
    auto* item = static_cast<ZKListItem*>(scroller->FindListItemBaseWithDataIndex(number));
    if (!item || !item->IsActive()) throw std::runtime_error("not shown: " + std::to_string(number));
    EXPECT_EQ(item->GetData()["number"].AsInt(), number);
    return PlaceOf(item->Owner());
  }
  void Drag(float by) {
    finger.Press(500, 300);
    finger.Move(500, 300 + by);
    finger.Release(500, 300 + by);
  }

  Engine engine;
  SceneObject* screen = NewSceneObject("screen");
  ScrollView* view = skin::MakeScrollView(screen, {0, 0, 1000, 600});
  TamriskUI::TamriskScroller* scroller = Add<TamriskUI::TamriskScroller>(view);
  ZKScrollList* list = Add<ZKScrollList>(view);
  Finger finger;
};

TEST_F(RecordLists, AFewItemsShowManyRecordsOfTheirOwnSizes) {
  std::vector<float> sizes(2500, 200);
  sizes[1] = 0;
  list->LoadData(Records(2500), sizes);
  // A size of 0 still takes up 1, so record 2 starts at 200 + 1.
  EXPECT_FLOAT_EQ(PlaceOfRecord(2).y, 201);
  scroller->JumpToIndex(1250.5f);
  Drag(-400);
  // Record 1250 starts at 201 + 1248 * 200 = 249801. Half a row and the drag lead to 250301, and
  // record 1253 starts 100 below that.
  EXPECT_NEAR(PlaceOfRecord(1253).y, 100, 0.1f);
  EXPECT_LE(view->_content->Children().size(), 7u);

  // One size for three records does not match. After this and the throw below, the old records
  // must still scroll from the same place.
  scroller->Reload(Records(3), std::vector<float>{1}, 0);  // refused
  EXPECT_THROW(list->LoadData({Value(1)}), std::exception);
  Drag(-200);
  EXPECT_NEAR(PlaceOfRecord(1254).y, 100, 0.1f);
}

TEST_F(RecordLists, AGridSharesItsRoom) {
  scroller->dataInGrid = true;
  for (float spacing : {-1.f, 10.f}) {
    scroller->spacing = spacing;
    list->LoadDataGrid(Records(100), 0);
    EXPECT_EQ(scroller->GetNbItemInMainSide(), 3);
    // Three items leave 100 of the 1000 free. A negative spacing shares it over four gaps of 25; a
    // spacing of 10 leaves 80, so 40 on each side. The middle column is at 350 both ways.
    EXPECT_FLOAT_EQ(PlaceOfRecord(3).x, spacing < 0 ? 25 : 40);
    EXPECT_FLOAT_EQ(PlaceOfRecord(4).x, 350);
  }
  scroller->JumpToIndex(10);
  list->LoadDataGrid(Records(100), -1);
  // The index counts rows, and row 10 starts with record 30. Loading with -1 keeps the place,
  // where 0 goes back to the start.
  EXPECT_NEAR(PlaceOfRecord(30).y, 0, 11);

  scroller->spacing = 250;
  list->LoadDataGrid(Records(100), 0);
  Drag(-340);
  // With gaps of 250 just two items fit in a row, so record 2 opens the second row at 100 + 250,
  // less the 340 dragged.
  EXPECT_NEAR(PlaceOfRecord(2).y, 10, 0.1f) << "after a gap that is higher than a row";

  scroller->listItemSize = {2000, 100};  // none fits
  list->LoadDataGrid(Records(100), 0);
  EXPECT_EQ(scroller->FindListItemBaseWithDataIndex(0), nullptr);
}

TEST_F(RecordLists, AnEndlessListStaysInItsMiddleCopyAndShowsNoBar) {
  scroller->loop = scroller->showScrollBar = true;
  list->LoadData({});
  list->LoadData(Records(20));
  EXPECT_NEAR(list->GetCurrentIndex(), 20, 0.01f);
  EXPECT_FALSE(scroller->scrollbar->Owner()->IsActive());
  for (int turn = 0; turn < 25; ++turn) Drag(100);
  // The index stays between 20 and 40: 25 rows back from 20 is -5, and two jumps of 20 records
  // make it 35. Record 0 comes again at 40, five rows lower.
  EXPECT_NEAR(list->GetCurrentIndex(), 35, 0.01f);
  EXPECT_NEAR(PlaceOfRecord(0).y, 500, 0.1f);
}

TEST_F(RecordLists, OutlinesAreOffWhileTheListIsFast) {
  list->outlineOptimization = true;
  view->_content->Add<ZKScrollListContent>();
  list->LoadData(Records(200));
  auto outlined = [&] { return std::ranges::count_if(screen->GetAll<Outline>(), &Outline::IsEnabled); };
  view->SetVelocity({0, 2000});
  for (int frame = 0; frame < 10; ++frame) engine.Step(0.02f);
  EXPECT_EQ(outlined(), 0);
  for (int frame = 0; frame < 300; ++frame) engine.Step(0.02f);
  // After six seconds the list has slowed down, and the six rows of 100 that fill the view have
  // their outlines back.
  EXPECT_GE(outlined(), 6);
}

}  // namespace
