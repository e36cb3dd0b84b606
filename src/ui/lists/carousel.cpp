/*
 * Keeps the rows of a recycling list: adds them, fills or hides them, and moves them from one end
 * to the other.
 */
#include "ui/lists/carousel.hpp"

#include <algorithm>

namespace zolvek::ui::carousel {

CarouselRow& Carousel::AddDisplayer(engine::SceneObject* parent) {
  engine::Construction construction;
  return *_displayers.emplace_back(_buildDisplayer(parent));
}

bool Carousel::Replenish(CarouselRow& row, int element) {
  if (element < 0 || element >= Count()) {
    row.HideDisplayer();
    return false;
  }
  row.Owner()->SetActive(true);
  Fill(row, element);
  return true;
}

// Only the order changes; the caller gets the moved row to place and fill. There must be at least
// one row.
CarouselRow& Carousel::MoveFirstDisplayerToTheEnd() {
  std::rotate(_displayers.begin(), _displayers.begin() + 1, _displayers.end());
  return *_displayers.back();
}

CarouselRow& Carousel::MoveLastDisplayerToTheFront() {
  std::rotate(_displayers.begin(), _displayers.end() - 1, _displayers.end());
  return *_displayers.front();
}

}  // namespace zolvek::ui::carousel
