#pragma once
#include "engine/controls/scroll_view.hpp"
#include "ui/lists/carousel.hpp"

namespace zolvek::ui::carousel {

// A recycling list in a scroll view. The view's content is as long as all elements together, and each row
// lies at its element's place in it. Distances count from the end at which element 0 is.
class ScrollCarousel : public Carousel {
 public:
  static constexpr int NUMBER_OF_ELEMENTS_NON_DISPLAYED_ABOVE = 3, NUMBER_OF_ELEMENTS_NON_DISPLAYED_UNDER = 3;

  void DriveWith(engine::ScrollView* view);  // for the scene
  engine::ScrollView* ScrollDriver() const { return _scrollDriver.get(); }

  void ScrollToElementAtIndex(int indexToDisplay);  // one past the last leads to the start
  void ScrollToElementAt(float indexToDisplay);     // 2.5: half of element 2 has left the view
  float GetCurrentElementDisplayed() const;

  void OnLayout() override;

 protected:
  virtual float ViewportLength() const = 0;
  virtual float ShortestStep(CarouselRow& measuring) const = 0;  // from one element to the next
  virtual float LengthOf(CarouselRow& measuring, int element) = 0;
  virtual float GapAfter(CarouselRow& measuring) const = 0;
  virtual void Put(CarouselRow& row, float distance) = 0;
  virtual float Distance() const = 0;
  virtual void SetDistance(float distance) = 0;
  virtual void SortDisplayersAccordingToPosition(float distance);

  void LayOutAt(float distance);  // measures and fills anew; a list that rolls rolls on
  float Hidden() const;           // how far the list can scroll

  engine::Ref<engine::ScrollView> _scrollDriver;
  float _padding = 0;  // before the first element and after the last

 private:
  void Measure();
  void AddDisplayersToFillTheView();
  void ReplenishDisplayers();
  void Show(CarouselRow& row, int element);
  int ElementAt(float distance) const;
  int FirstShownAt(float distance) const;
  void ChangeCarouselPositionWithoutScrollbar(engine::Vector2);

  std::vector<float> _starts;  // of each element, less the padding; then the end of the last
  int _firstElementShownPosition = 0;
  float _viewportLength = 0;  // when it was laid out
};

}  // namespace zolvek::ui::carousel
