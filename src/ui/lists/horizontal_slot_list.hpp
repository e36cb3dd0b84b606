#pragma once
#include "engine/routine/event.hpp"
#include "ui/lists/carousel.hpp"
#include "ui/lists/slot.hpp"

namespace zolvek::ui::carousel {

// A row of fixed places through which the elements glide, one place for each swipe or tap on an arrow.
class SlotList : public Carousel {
 public:
  enum Direction { LEFT = 1, RIGHT = -1 };  // where the rows go: LEFT brings later elements

  // set in the scene
  std::vector<engine::Ref<Slot>> _slots;  // from left to right; the first and the last wait out of view
  engine::Ref<engine::SceneObject> _displayersContainer;
  engine::Ref<engine::SceneObject> _leftArrow, _rightArrow;  // if any; shown while there is more that way
  int _startingSlot = 0;                                     // among those in view: where element 0 starts

  engine::Event<> OnMoveLeft, OnMoveRight;  // as an animated step begins

  void SetStartingPosition(int startPosition) { _startingElementPosition = startPosition; }
  void SetupCarousel() override;
  int CurrentSlot() const { return _firstElementShownPosition + _startingSlot; }  // the element there
  CarouselRow* CurrentDisplayer() const { return _slots[_startingSlot + 1]->Displayer.get(); }

  void MoveToTheRight();  // on to the next element
  void MoveToTheLeft();
  virtual void OpenMiddle();

  void OnEnable() override;
  void OnBeginDrag(const engine::PointerEvent& event) override;
  void OnDrag(const engine::PointerEvent& event) override;

 protected:
  void LoopCarouselAccordingToDirection(Direction direction, bool isAnimated);

 private:
  void ReplenishDisplayers();
  void MoveDisplayersAccordingToDirection(Direction direction, bool isAnimated);
  void Step(Direction direction);
  bool CanStep(Direction direction) const;
  void ShowArrows();

  int _firstElementShownPosition = 0;  // in the first slot in view; below 0 while that is empty
  int _startingElementPosition = 0;
  float _startDragPosition = 0;
  bool _hasPointerDown = false;  // this drag has had its step
  bool _isSettingUp = false;
};

template <class T, class U>
using HorizontalSlotList = CarouselOf<SlotList, T, U>;

}  // namespace zolvek::ui::carousel
