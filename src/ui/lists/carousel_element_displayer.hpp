#pragma once
#include "engine/object/scene_object.hpp"

namespace zolvek::ui::carousel {

// A row of a list, as the list sees it. It shows one element after another, so all that it shows must come
// from the last one; also its name, where it has buttons: that keeps a double tap from the next element. The
// list shows it before it gives it an element, and hides it when it has none for it.
class CarouselRow : public engine::Component {
 public:
  engine::SceneObject* RectTransform() const { return Owner(); }
  float Height() const { return Owner()->Size().y; }
  virtual float GetMinimumHeight() const { return Height(); }
  virtual void HideDisplayer();

  // The whole row fades, as those of slot lists do.
  void SetDisplayerAlpha(float alpha);
  float GetDisplayerAlpha() const;

 protected:
  void SetHeight(float height);
};

template <class TData>
class ACarouselElementDisplayer : public CarouselRow {
 public:
  // For rows of differing heights, which also tell their minimum and set their height when they are filled.
  virtual float GetHeightForElement(const TData&) { return Height(); }
  virtual void Replenish(const TData& elementToInsert) = 0;
};

template <class T>
using ASlotListElementDisplayer = ACarouselElementDisplayer<T>;

}  // namespace zolvek::ui::carousel
