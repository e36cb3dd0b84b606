#include "ui/lists/horizontal_slot_list.hpp"

#include <algorithm>

#include "engine/base/log.hpp"
#include "engine/ui/pointer_event.hpp"

namespace zolvek::ui::carousel {

void SlotList::OnEnable() {
  if (!_isSettingUp && !_displayers.empty()) SetupCarousel();
}

void SlotList::SetupCarousel() {
  _isSettingUp = true;
  Owner()->SetActive(true);
  _isSettingUp = false;
  while (_displayers.size() < _slots.size()) {
    engine::SceneObject* row = AddDisplayer(_displayersContainer.get()).Owner();
    engine::Vector2 size = row->Size();
    row->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    row->SetPivot({0.5f, 0.5f});
    row->SetSizeDelta(size);
  }
  _firstElementShownPosition = -_startingSlot;
  for (int steps = 0; steps < _startingElementPosition && CanStep(LEFT); ++steps)
    ++_firstElementShownPosition;
  ReplenishDisplayers();
  ShowArrows();
}

void SlotList::ReplenishDisplayers() {
  for (int i = 0; i < DisplayerCount(); ++i) {
    Replenish(*_displayers[i], _firstElementShownPosition + i - 1);
    _slots[i]->AddDisplayer(_displayers[i].get());
  }
}

// The last element may come as near to the right end as element 0 starts from the left one.
bool SlotList::CanStep(Direction direction) const {
  int first = _firstElementShownPosition + direction, inView = int(_slots.size()) - 2;
  return !_displayers.empty() && first >= -_startingSlot && first <= _startingSlot + Count() - inView;
}

void SlotList::LoopCarouselAccordingToDirection(Direction direction, bool isAnimated) {
  if (!CanStep(direction)) return;
  _firstElementShownPosition += direction;
  if (direction == LEFT)
    Replenish(MoveFirstDisplayerToTheEnd(), _firstElementShownPosition + DisplayerCount() - 2);
  else
    Replenish(MoveLastDisplayerToTheFront(), _firstElementShownPosition - 1);
  MoveDisplayersAccordingToDirection(direction, isAnimated);
  ShowArrows();
  if (isAnimated) (direction == LEFT ? OnMoveLeft : OnMoveRight)();
}

void SlotList::MoveDisplayersAccordingToDirection(Direction direction, bool isAnimated) {
  int cameRound = direction == LEFT ? DisplayerCount() - 1 : 0;
  for (int i = 0; i < DisplayerCount(); ++i) {
    if (isAnimated && i != cameRound)
      _slots[i]->ChangeDisplayerOfSlotWithAnimation(_displayers[i].get());
    else
      _slots[i]->ChangeDisplayerOfSlotWithoutAnimation(_displayers[i].get());
  }
}

void SlotList::ShowArrows() {
  if (_leftArrow) _leftArrow->SetActive(CanStep(RIGHT));
  if (_rightArrow) _rightArrow->SetActive(CanStep(LEFT));
}

void SlotList::Step(Direction direction) {
  if (std::ranges::none_of(_slots, [](auto& slot) { return slot->IsAnimating(); }))
    LoopCarouselAccordingToDirection(direction, true);
}

void SlotList::MoveToTheRight() {
  Step(LEFT);
}

void SlotList::MoveToTheLeft() {
  Step(RIGHT);
}

void SlotList::OpenMiddle() {
  engine::LogWarning("Middle displayer clicked");
}

void SlotList::OnBeginDrag(const engine::PointerEvent& event) {
  _startDragPosition = event.position.x;
  _hasPointerDown = false;
}

void SlotList::OnDrag(const engine::PointerEvent& event) {
  if (_hasPointerDown || event.position.x == _startDragPosition) return;
  _hasPointerDown = true;
  Step(event.position.x > _startDragPosition ? RIGHT : LEFT);
}

}  // namespace zolvek::ui::carousel
