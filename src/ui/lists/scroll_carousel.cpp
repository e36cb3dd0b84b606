#include "ui/lists/scroll_carousel.hpp"

#include <algorithm>
#include <cmath>

#include "skin/controls/scroller.hpp"

namespace zolvek::ui::carousel {

static constexpr int kAbove = ScrollCarousel::NUMBER_OF_ELEMENTS_NON_DISPLAYED_ABOVE;
static constexpr int kUnder = ScrollCarousel::NUMBER_OF_ELEMENTS_NON_DISPLAYED_UNDER;

void ScrollCarousel::DriveWith(engine::ScrollView* view) {
  _scrollDriver = view;
  view->_movement = engine::ScrollView::Movement::Clamped;
  view->_changed.Add(this, &ScrollCarousel::ChangeCarouselPositionWithoutScrollbar);
}

// ---- setting up

void ScrollCarousel::LayOutAt(float distance) {
  Owner()->SetActive(true);
  _starts.clear();  // the view's moves mean nothing until the rows are filled
  _viewportLength = ViewportLength();
  if (Count() > 0) AddDisplayersToFillTheView();
  Measure();
  _firstElementShownPosition = FirstShownAt(std::min(distance, Hidden()));
  ReplenishDisplayers();
  SetDistance(std::min(distance, Hidden()));
}

void ScrollCarousel::AddDisplayersToFillTheView() {
  if (_displayers.empty()) AddDisplayer(_scrollDriver->_content.get());
  float fitting = std::ceil(_viewportLength / std::max(ShortestStep(*_displayers[0]), 1.f)) + 1;
  int needed = std::min(kAbove + int(fitting) + kUnder, Count());
  while (DisplayerCount() < needed) AddDisplayer(_scrollDriver->_content.get());
}

void ScrollCarousel::Measure() {
  double start = 0;
  for (int i = 0; i < Count(); ++i) {
    if (i > 0) start += GapAfter(*_displayers[0]);
    _starts.push_back(float(start));
    start += LengthOf(*_displayers[0], i);
  }
  _starts.push_back(float(start));
  skin::SetContentLength(_scrollDriver.get(), std::max(_starts.back() + 2 * _padding, _viewportLength));
}

// The window may have been made larger.
void ScrollCarousel::OnLayout() {
  if (!_starts.empty() && ViewportLength() != _viewportLength) LayOutAt(Distance());
}

// ---- recycling

int ScrollCarousel::ElementAt(float distance) const {
  auto after = std::upper_bound(_starts.begin(), _starts.end() - 1, distance);
  return std::max(int(after - _starts.begin()) - 1, 0);
}

// Near the ends the spare rows gather at the one side where there are elements for them.
int ScrollCarousel::FirstShownAt(float distance) const {
  int measured = int(_starts.size()) - 1;
  return kAbove + std::clamp(ElementAt(distance) - kAbove, 0, std::max(measured - DisplayerCount(), 0));
}

void ScrollCarousel::Show(CarouselRow& row, int element) {
  bool measured = element < int(_starts.size()) - 1;
  if (Replenish(row, measured ? element : -1)) Put(row, _padding + _starts[element]);
}

void ScrollCarousel::ReplenishDisplayers() {
  for (int k = 0; k < DisplayerCount(); ++k) {
    _displayers[k]->Owner()->SetSiblingIndex(k);
    Show(*_displayers[k], _firstElementShownPosition + k - kAbove);
  }
}

void ScrollCarousel::ChangeCarouselPositionWithoutScrollbar(engine::Vector2) {
  if (!_starts.empty()) SortDisplayersAccordingToPosition(Distance());
}

void ScrollCarousel::SortDisplayersAccordingToPosition(float distance) {
  int& first = _firstElementShownPosition;
  int wanted = FirstShownAt(distance);
  if (std::abs(wanted - first) >= DisplayerCount() && wanted != first) {
    first = wanted;
    ReplenishDisplayers();
  }
  while (first < wanted) {
    CarouselRow& row = MoveFirstDisplayerToTheEnd();
    row.Owner()->SetAsLastSibling();
    Show(row, ++first - kAbove + DisplayerCount() - 1);
  }
  while (first > wanted) {
    CarouselRow& row = MoveLastDisplayerToTheFront();
    row.Owner()->SetAsFirstSibling();
    Show(row, --first - kAbove);
  }
}

// ---- going somewhere

float ScrollCarousel::Hidden() const {
  return _starts.empty() ? 0 : std::max(_starts.back() + 2 * _padding - _viewportLength, 0.f);
}

void ScrollCarousel::ScrollToElementAtIndex(int indexToDisplay) {
  ScrollToElementAt(indexToDisplay < Count() ? float(indexToDisplay) : 0);
}

void ScrollCarousel::ScrollToElementAt(float indexToDisplay) {
  if (_starts.size() < 2) return;
  float last = float(_starts.size() - 2);
  float index = indexToDisplay > 0 ? std::min(indexToDisplay, last + 1) : 0;
  int whole = int(std::min(index, last));
  _scrollDriver->SetVelocity({});
  SetDistance(std::min(std::lerp(_starts[whole], _starts[whole + 1], index - float(whole)), Hidden()));
}

float ScrollCarousel::GetCurrentElementDisplayed() const {
  if (_starts.size() < 2) return 0;
  int element = ElementAt(Distance());
  float step = _starts[element + 1] - _starts[element];
  return float(element) + (step > 0 ? (Distance() - _starts[element]) / step : 0);
}

}  // namespace zolvek::ui::carousel
