#include "app/kit.hpp"

#include <numeric>

#include "app/kit_blows.hpp"
#include "skin/blocks/label.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/rects.hpp"
#include "ui/cards/kit/card_pages.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/lists/records/zk_scroll_list.hpp"

namespace zolvek::app {

using namespace ui::carousel;

namespace {

// A portrait for each number.
class NumberedPortrait : public engine::Graphic {
 public:
  engine::Ref<engine::Text> _figure;

  void Show(int number) {
    Change(_number, number);
    _figure->SetText(std::to_string(number));
  }
  void OnDraw(engine::Painter& painter, engine::Rect own) override {
    skin::card::DrawPortrait(painter, skin::Inset(own, 9), _number, _number);
    skin::card::DrawFrame(painter, own, 28, 10, 0);
  }

 private:
  int _number = 0;
};

class NumberCell : public ACarouselElementDisplayer<int> {
 public:
  engine::Ref<NumberedPortrait> _portrait;
  void Replenish(const int& number) override { _portrait->Show(number); }
};

class RecordCell : public ZKListItem {
 public:
  engine::Ref<NumberedPortrait> _portrait;
  void SetData(const engine::Value& record) override { _portrait->Show(record["number"].AsInt()); }
};

}  // namespace

static NumberedPortrait* MakeNumberedPortrait(engine::Parent cell, const engine::Place& place,
                                              const engine::Place& figure) {
  auto* portrait = engine::Make<NumberedPortrait>(cell, place);
  portrait->_figure = skin::Label(cell, figure, type::Name, {}, engine::Align::Center);
  return portrait;
}

static RowBuilder TilesOf(float width, float height) {
  return [=](engine::Parent list) {
    auto* cell = engine::Make<NumberCell>(list, {0, 0, width, height});
    cell->_portrait = MakeNumberedPortrait(cell, {}, {0, height - 66, 0, 52});
    return cell;
  };
}

static NumberCell* BuildNumberRow(engine::Parent list) {
  auto* cell = engine::Add<NumberCell>(skin::Surface(list, {32, 0, -32, 146}, look::Row));
  cell->_portrait = MakeNumberedPortrait(cell, {16, 13, 120, 120}, {152, 0, 140, 0});
  return cell;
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
                                                                  TilesOf(440, 440));
  slots->SetStartingPosition(2);
  CountingTo(6, slots);

  auto* strip = MakeList<HorizontalCarousel<NumberCell, int>>(page, {0, 700, 0, 220}, TilesOf(220, 220));
  strip->_spacing = 1.1f;
  strip->_padding = 32;
  CountingTo(30, strip);

  CountingTo(10000, MakeList<VerticalScrollCarousel<NumberCell, int>>(page, {0, 980}, BuildNumberRow))
      ->ScrollToElementAtIndex(4999);
}

static RecordCell* BuildRecordCell(engine::Parent list) {
  auto* cell = engine::Make<RecordCell>(list);
  cell->_portrait = MakeNumberedPortrait(cell, {}, {0, 254, 0, 52});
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
  for (int i = 1; i <= 1000; ++i) records.push_back(engine::Value::Table({{"number", i}}));
  list->LoadDataGrid(std::move(records), 0);
}

std::vector<skin::KitPage> LaterKitPages() {
  std::vector<skin::KitPage> pages = ui::card::CardKitPages();
  pages.push_back({"kit/blows", BuildBlowsPage});
  pages.push_back({"kit/lists", BuildListsPage});
  pages.push_back({"kit/grid", BuildGridPage});
  return pages;
}

}  // namespace zolvek::app
