#include "ui/lists/horizontal_carousel.hpp"

#include <limits>

namespace zolvek::ui::carousel {

static float WidthOf(const CarouselRow& cell) {
  return cell.Owner()->Size().x;
}

void HorizontalList::SetupCarousel() {
  _scrollDriver->SetVelocity({});
  LayOutAt(std::numeric_limits<float>::max());
}

float HorizontalList::ElementDisplayedAtTheSameTime() const {
  float step = _displayers.empty() ? 0 : ShortestStep(*_displayers[0]);
  return step > 0 ? ViewportLength() / step : 0;
}

float HorizontalList::ViewportLength() const {
  return _scrollDriver->_viewport->Size().x;
}

float HorizontalList::ShortestStep(CarouselRow& measuring) const {
  return WidthOf(measuring) * _spacing;
}

float HorizontalList::LengthOf(CarouselRow& measuring, int) {
  return WidthOf(measuring);
}

float HorizontalList::GapAfter(CarouselRow& measuring) const {
  return WidthOf(measuring) * (_spacing - 1);
}

void HorizontalList::Put(CarouselRow& row, float distance) {
  engine::SceneObject* object = row.Owner();
  float left = _scrollDriver->_content->Size().x - distance - WidthOf(row);
  object->SetAnchoredPosition({left + WidthOf(row) * object->Pivot().x, object->AnchoredPosition().y});
}

float HorizontalList::Distance() const {
  return Hidden() + _scrollDriver->_content->AnchoredPosition().x;
}

void HorizontalList::SetDistance(float distance) {
  _scrollDriver->SetNormalizedPosition({Hidden() > 0 ? 1 - distance / Hidden() : 0, 1});
}

}  // namespace zolvek::ui::carousel
