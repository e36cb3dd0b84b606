#pragma once
#include "ui/lists/scroll_carousel.hpp"

namespace zolvek::ui::carousel {

// Cells of one width, from right to left: element 0 is at the right end. A set-up starts at the left one.
class HorizontalList : public ScrollCarousel {
 public:
  // set in the scene
  float _spacing = 1;  // from one cell to the next, in widths of a cell
  using ScrollCarousel::_padding;

  void SetupCarousel() override;
  float ElementDisplayedAtTheSameTime() const;

 private:
  float ViewportLength() const override;
  float ShortestStep(CarouselRow& measuring) const override;
  float LengthOf(CarouselRow& measuring, int) override;
  float GapAfter(CarouselRow& measuring) const override;
  void Put(CarouselRow& row, float distance) override;
  float Distance() const override;
  void SetDistance(float distance) override;
};

template <class T, class U>
using HorizontalCarousel = CarouselOf<HorizontalList, T, U>;

}  // namespace zolvek::ui::carousel
