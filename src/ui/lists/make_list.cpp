#include "ui/lists/make_list.hpp"

#include "engine/ui/mask.hpp"
#include "skin/controls/button.hpp"
#include "skin/symbols.hpp"

namespace zolvek::ui::carousel {

using engine::SceneObject;

static SceneObject* AddArrow(SlotList* list, float side, char32_t icon, void (SlotList::*move)()) {
  constexpr float kSize = 104, kFromEdge = 76;
  skin::Button* button = skin::MakeRoundButton(list, {0, 0, kSize, kSize}, icon).button;
  button->_clicked.Add(list, move);
  SceneObject* arrow = button->Owner();
  arrow->SetName(side < 0 ? "previous" : "next");
  engine::Vector2 edge{0.5f + side / 2, 0.5f};
  arrow->SetAnchors(edge, edge);
  arrow->SetPivot({0.5f, 0.5f});
  arrow->SetAnchoredPosition({-side * kFromEdge, 0});
  arrow->SetActive(false);
  return arrow;
}

void AddSlots(SlotList* list, const SlotRowLook& look, SlotAdder addMiddle, SlotAdder addSide) {
  engine::Add<engine::Graphic>(list);  // a swipe may begin between the rows
  auto* window = engine::Make<engine::Mask>(list, {}, "viewport");
  window->_margin = {0, 48};
  SceneObject* row = engine::Group(window, {}, "row");
  list->_displayersContainer = row;
  list->_startingSlot = look.neighbours ? 1 : 0;

  int waiting = list->_startingSlot + 1;
  for (int place = -waiting; place <= waiting; ++place) {
    SceneObject* object = row->AddChild("slot");
    object->SetAnchoredPosition({float(place) * look.step, 0});
    Slot* slot = place == 0 ? addMiddle(object) : addSide(object);
    if (place != 0 && look.neighbours) slot->_scale = look.neighbourScale;
    if (place != 0) slot->_alpha = std::abs(place) == waiting ? 0 : look.neighbourAlpha;
    list->_slots.push_back(slot);
  }
  if (!look.arrows) return;
  list->_leftArrow = AddArrow(list, -1, symbol::Previous, &SlotList::MoveToTheLeft);
  list->_rightArrow = AddArrow(list, 1, symbol::Next, &SlotList::MoveToTheRight);
}

}  // namespace zolvek::ui::carousel
