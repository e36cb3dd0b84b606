#include "app/kit.hpp"

#include <numeric>

#include "skin/blocks/label.hpp"
#include "ui/cards/kit/card_pages.hpp"
#include "ui/lists/make_list.hpp"

namespace zolvek::app {

using namespace ui::carousel;

namespace {

class NumberCell : public ACarouselElementDisplayer<int> {
 public:
  engine::Ref<engine::Text> _number;
  void Replenish(const int& number) override { _number->SetText(std::to_string(number)); }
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

std::vector<skin::KitPage> LaterKitPages() {
  std::vector<skin::KitPage> pages = ui::card::CardKitPages();
  pages.push_back({"kit/lists", "Listes", BuildListsPage});
  return pages;
}

}  // namespace zolvek::app
