#pragma once
#include "skin/controls/scroller.hpp"
#include "ui/lists/horizontal_carousel.hpp"
#include "ui/lists/horizontal_slot_list.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

// For scenes. A row is built at the top left of its parent; the list moves it from there.
//   using FriendsCarousel = carousel::VerticalScrollCarousel<FriendDisplayer, FriendView>;
//   view->_friends = MakeList<FriendsCarousel>(body, {0, 308}, BuildFriendRow);
namespace zolvek::ui::carousel {

using RowBuilder = std::function<CarouselRow*(engine::Parent)>;

template <class List>
List* MakeList(engine::Parent parent, const engine::Place& place, RowBuilder buildRow) {
  auto axis = std::is_base_of_v<HorizontalList, List> ? skin::Axis::Horizontal : skin::Axis::Vertical;
  engine::ScrollView* view = skin::MakeScrollView(parent, place, 0, axis);
  auto* list = engine::Add<List>(view);
  list->_buildDisplayer = std::move(buildRow);
  list->DriveWith(view);
  return list;
}

// One large element between its smaller neighbours; or, without these, whole pages.
struct SlotRowLook {
  float step = 0;  // from the middle of one slot to that of the next
  bool neighbours = true;
  bool arrows = true;  // the buttons "previous" and "next"
  float neighbourScale = 0.7f, neighbourAlpha = 0.6f;
};
using SlotAdder = Slot* (*)(engine::Parent);
void AddSlots(SlotList* list, const SlotRowLook& look, SlotAdder addMiddle, SlotAdder addSide);

template <class List, class MiddleSlot = Slot, class SideSlot = Slot>
List* MakeSlotList(engine::Parent parent, const engine::Place& place, const SlotRowLook& look,
                   RowBuilder buildRow) {
  auto* list = engine::Make<List>(parent, place, "slots");
  list->_buildDisplayer = std::move(buildRow);
  AddSlots(
      list, look, [](engine::Parent object) -> Slot* { return engine::Add<MiddleSlot>(object); },
      [](engine::Parent object) -> Slot* { return engine::Add<SideSlot>(object); });
  return list;
}

}  // namespace zolvek::ui::carousel
