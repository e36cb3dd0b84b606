#include "app/kit.hpp"

#include <numeric>

#include "skin/blocks/label.hpp"
#include "ui/cards/kit/card_pages.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/lists/records/zk_scroll_list.hpp"

namespace zolvek::app {

using namespace ui::carousel;

namespace {

class NumberCell : public ACarouselElementDisplayer<int> {
 public:
  engine::Ref<engine::Text> _number;
  void Replenish(const int& number) override { _number->SetText(std::to_string(number)); }
};

class RecordCell : public ZKListItem {
 public:
  engine::Ref<engine::Text> _number;
  void SetData(const engine::Value& record) override { _number->SetText(record["name"].AsText()); }
};

}  // namespace

static RowBuilder CellsOf(engine::Place place, engine::Recipe surface) {
  return [=](engine::Parent list) {
    auto* cell = engine::Add<NumberCell>(skin::Surface(list, place, surface));
    cell->_number = skin::Label(cell, {}, type::PageTitle, {}, engine::Align::Center);
    return cell;
  };
}

template <class List>
static List* CountingTo(int last, List* list) {
  std::vector<int> numbers(last);
  std::iota(numbers.begin(), numbers.end(), 1);
  list->SetElementsToDisplay(std::move(numbers));
  list->SetupCarousel();
  return list;
}

static void BuildListsPage(engine::SceneObject* page) {
  auto* slots = MakeSlotList<HorizontalSlotList<NumberCell, int>>(page, {0, 200, 0, 440}, {.step = 470},
                                                                  CellsOf({0, 0, 500, 440}, look::Panel));
  slots->SetStartingPosition(2);
  CountingTo(6, slots);

  auto* strip = MakeList<HorizontalCarousel<NumberCell, int>>(page, {0, 700, 0, 220},
                                                              CellsOf({0, 0, 220, 220}, look::Panel));
  strip->_spacing = 1.1f;
  strip->_padding = 32;
  CountingTo(30, strip);

  CountingTo(10000, MakeList<VerticalScrollCarousel<NumberCell, int>>(page, {0, 980},
                                                                      CellsOf({32, 0, -32, 146}, look::Row)))
      ->ScrollToElementAtIndex(4999);
}

static RecordCell* BuildRecordCell(engine::Parent list) {
  auto* cell = engine::Add<RecordCell>(skin::Surface(list, {}, look::Panel));
  cell->_number = skin::Label(cell, {}, type::PageTitle, {}, engine::Align::Center);
  return cell;
}

static void BuildGridPage(engine::SceneObject* page) {
  engine::ScrollView* view = skin::MakeScrollView(page, {0, 200});
  auto* scroller = engine::Add<TamriskUI::TamriskScroller>(view);
  scroller->scrollRect = view;
  scroller->listItemTemplate = BuildRecordCell;
  scroller->listItemSize = {320, 320};
  scroller->dataInGrid = true;
  auto* list = engine::Add<ZKScrollList>(view);
  list->listScroller = scroller;
  view->_changed.Add(list, &ZKScrollList::OnScrolled);

  engine::ValueList records;
  for (int i = 1; i <= 1000; ++i) records.push_back(engine::Value::Table({{"name", std::to_string(i)}}));
  list->LoadDataGrid(std::move(records), 0);
}

std::vector<skin::KitPage> LaterKitPages() {
  std::vector<skin::KitPage> pages = ui::card::CardKitPages();
  pages.push_back({"kit/lists", "Listes", BuildListsPage});
  pages.push_back({"kit/grid", "Grille de fiches", BuildGridPage});
  return pages;
}

}  // namespace zolvek::app
