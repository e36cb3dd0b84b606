/*
 * Drives a scrolling column, a strip and a row of slots with a simulated finger and checks where
 * their rows land on the screen. The fixture owns the engine, the screen and the finger, and its
 * helpers fill a list, drag it, run frames and read back a map from element number to place. Lists
 * reuse a few row objects for many elements, so the tests trust the number last written into a row
 * and not its identity.
 */
#include <gtest/gtest.h>

#include <random>

#include "engine/object/scene.hpp"
#include "support/finger.hpp"
#include "ui/lists/make_list.hpp"

using namespace engine;
using namespace zolvek::ui::carousel;

namespace {

struct Line {
  int number = 0;
  float height = 100;
};

class LineRow : public ACarouselElementDisplayer<Line> {
 public:
  // No line has the number -1, so a visible row that was never filled stands out in the map.
  int number = -1;
  float GetHeightForElement(const Line& line) override { return line.height; }
  // No line may be lower than this; the random heights in the first test start at the same 60.
  float GetMinimumHeight() const override { return 60; }
  void Replenish(const Line& line) override {
    number = line.number;
    SetHeight(line.height);
  }
};

LineRow* BuildLineRow(Parent parent) {
  return Make<LineRow>(parent, {0, 0, 200, 100});
}

std::vector<Line> Lines(int count) {
  std::vector<Line> lines(count);
  for (int i = 0; i < count; ++i) lines[i].number = i;
  return lines;
}

using Column = VerticalScrollCarousel<LineRow, Line>;
using Strip = HorizontalCarousel<LineRow, Line>;
using Slots = HorizontalSlotList<LineRow, Line>;

class Lists : public testing::Test {
 protected:
  Lists() { SetPlace(screen, {}); }

  void Steps(int count, float seconds = 0.02f) {
    while (count-- > 0) engine.Step(seconds);
  }
  // The frame between the move and the release lets the engine run once with the finger still
  // down.
  void Drag(Vector2 from, Vector2 by) {
    finger.Press(from.x, from.y);
    finger.Move(from.x + by.x, from.y + by.y);
    Steps(1);
    finger.Release(from.x + by.x, from.y + by.y);
  }
  // From an element's number to where it is on the screen.
  template <class List>
  static std::map<int, Rect> Shown(List* list) {
    std::map<int, Rect> shown;
    for (LineRow* row : list->Displayers())
      if (row->Owner()->IsActive() && row->GetDisplayerAlpha() > 0) {
        // emplace refuses a number it already holds, which catches one element shown by two rows.
        EXPECT_TRUE(shown.emplace(row->number, PlaceOf(row->Owner())).second) << row->number << " twice";
      }
    return shown;
  }
  template <class List>
  static List* Filled(List* list, std::vector<Line> lines) {
    list->SetElementsToDisplay(std::move(lines));
    list->SetupCarousel();
    return list;
  }
  Slots* MakeSlots() { return MakeSlotList<Slots>(screen, {0, 0, 1080, 600}, {.step = 300}, BuildLineRow); }

  Engine engine;
  SceneObject* screen = NewSceneObject("screen");
  Finger finger;
};

TEST_F(Lists, AColumnShowsWhatAPlainListWould) {
  std::mt19937 random(7);
  auto* list = MakeList<Column>(screen, {0, 0, 1080, 1000}, BuildLineRow);
  for (int count : {10000, 0, 1, 3, 9, 60}) {
    std::vector<Line> lines = Lines(count);
    for (Line& line : lines) line.height = float(60 + random() % 200);
    Filled(list, lines);
    size_t objects = list->ScrollDriver()->_content->Children().size();
    // With rows at least 60 high, no more than 18 can touch a view of 1000, so 20 leaves little
    // room for spares.
    EXPECT_LE(objects, 20u);

    for (int move = 0; move < 60; ++move) {
      // The index runs from 0 to count, so it can be one past the last element, and it is 0 for an
      // empty list.
      if (move % 10 == 9) list->ScrollToElementAtIndex(int(random() % (count + 1)));
      if (move > 0) Drag({500, 500}, {0, float(int(random() % 3000) - 1700)});
      Steps(int(random() % 4));

      auto shown = Shown(list);
      // From here top walks down the layout a plain list would have, and each line that crosses
      // the view must have its row there.
      float top = PlaceOf(list->ScrollDriver()->_content.get()).y;
      ASSERT_LE(top, 0.5f);
      bool scrolled = top < -0.5f;
      for (const Line& line : lines) {
        if (top < 1000 && top + line.height > 0) {
          ASSERT_TRUE(shown.contains(line.number)) << line.number << " of " << count;
          ASSERT_NEAR(shown[line.number].y, top, 0.5f);
          ASSERT_NEAR(shown[line.number].height, line.height, 0.5f);
        }
        top += line.height + list->_spacing;
      }
      // A list that fits stays at its top with room below it; one that has scrolled must still
      // reach the bottom edge.
      ASSERT_TRUE(!scrolled || top - list->_spacing > 999) << "pulled past the end of " << count;
      ASSERT_LE(int(shown.size()), count);
    }
    EXPECT_EQ(list->ScrollDriver()->_content->Children().size(), objects);
  }
}

TEST_F(Lists, AColumnGoesToAnElement) {
  auto* list = Filled(MakeList<Column>(screen, {0, 0, 1080, 600}, BuildLineRow), Lines(50));
  // A row of 100 and its gap take 120, so 50 rows are 5980 high. A view of 600 can scroll by 5380,
  // and 5380 / 120 is 44.83 elements.
  const float end = 44 + 100.f / 120;
  // Element 49 stops at that end, while 50 and -2 are out of range and lead to the first element.
  for (auto [asked, reached] : {std::pair{7, 7.f}, {49, end}, {50, 0.f}, {7, 7.f}, {-2, 0.f}}) {
    list->ScrollToElementAtIndex(asked);
    EXPECT_NEAR(list->GetCurrentElementDisplayed(), reached, 0.01f) << asked;
  }
  list->ScrollToElementAt(20.5f);
  list->SetElementsToDisplay(Lines(40));
  list->ScrollDriver()->SetVelocity({0, 500});
  list->Refresh();
  // Position 20.5 is half of 120 into row 20, hence -60. Refresh keeps that place although the
  // elements were replaced.
  EXPECT_NEAR(Shown(list).at(20).y, -60, 0.1f);
  Steps(1);
  // One frame of 0.02 seconds at a speed of 500 adds about 10, so the row nears -70.
  EXPECT_LT(Shown(list).at(20).y, -65) << "a list that rolls rolls on";

  Filled(list, Lines(5))->ScrollToElementAt(3);  // a little less than fills the view
  EXPECT_EQ(list->GetCurrentElementDisplayed(), 0);
}

TEST_F(Lists, AColumnPulledPastItsEndTurnsBackAtOnce) {
  auto* list = Filled(MakeList<Column>(screen, {0, 0, 1080, 600}, BuildLineRow), Lines(50));
  finger.Press(500, 100);
  finger.Move(500, 500);
  EXPECT_EQ(Shown(list).at(0).y, 0);
  // The 400 pulled past the top are not saved up, so going back by 30 moves the row by 30.
  finger.Move(500, 470);
  EXPECT_NEAR(Shown(list).at(0).y, -30, 0.1f);
}

TEST_F(Lists, AColumnFillsAViewThatGrows) {
  auto* list = Filled(MakeList<Column>(screen, {0, 0, 1080, 200}, BuildLineRow), Lines(50));
  SetPlace(list->Owner(), {0, 0, 1080, 1900});
  Steps(1);
  // Row 15 starts at 15 * 120 = 1800, which is inside the view only after it has grown.
  EXPECT_TRUE(Shown(list).contains(15));
}

TEST_F(Lists, AStripRunsFromRightToLeftAndOpensAtItsLeftEnd) {
  auto* list = Filled(MakeList<Strip>(screen, {0, 0, 1000, 100}, BuildLineRow), Lines(30));
  // Rows are 200 wide without a gap, so element 25 lies (29 - 25) * 200 = 800 from the left edge.
  EXPECT_NEAR(Shown(list).at(29).x, 0, 0.1f);
  EXPECT_NEAR(Shown(list).at(25).x, 800, 0.1f);
  Drag({900, 50}, {-9000, 0});
  EXPECT_NEAR(Shown(list).at(0).x, 800, 0.1f);
  EXPECT_NEAR(Shown(list).at(4).x, 0, 0.1f);
  // Two rows do not fill the strip and keep to its right edge, which puts element 0 at 1000 - 200.
  EXPECT_NEAR(Shown(Filled(list, Lines(2))).at(0).x, 800, 0.1f);
}

TEST_F(Lists, SlotsStepOncePerSwipeAndStopAtTheEnds) {
  Slots* list = Filled(MakeSlots(), Lines(3));
  int moves = 0;
  list->OnMoveLeft.Add({list, [&] { ++moves; }});
  list->MoveToTheLeft();
  EXPECT_EQ(list->CurrentSlot(), 0);

  finger.Press(540, 100);
  // The finger wavers but ends 240 to the left, which counts as one step: slot 1 stands at 540,
  // the middle of 1080.
  for (float x : {500.f, 600.f, 300.f}) {
    finger.Move(x, 100);
    Steps(3, 0.1f);
  }
  finger.Release(300, 100);
  auto shown = Shown(list);
  ASSERT_EQ(shown.size(), 3u);
  for (int i = 0; i < 3; ++i)
    EXPECT_FLOAT_EQ(shown[i].Center().x, 240 + 300 * i);  // exactly, at 10 frames a second
  EXPECT_FLOAT_EQ(shown[1].width, 200);
  EXPECT_FLOAT_EQ(shown[2].width, 140);

  for (int i = 0; i < 3; ++i) {
    list->MoveToTheRight();
    Steps(20);
  }
  EXPECT_EQ(list->CurrentSlot(), 2);
  // The two steps from slot 0 to slot 2 count, one by the swipe and one by a call; the refused
  // calls at both ends do not.
  EXPECT_EQ(moves, 2);
  EXPECT_FALSE(list->_rightArrow->IsActive());
}

TEST_F(Lists, SlotsOpenAtAnElementAndSurviveBeingClosedInMidGlide) {
  Slots* list = MakeSlots();
  list->Owner()->SetActive(false);
  list->SetStartingPosition(99);
  Filled(list, Lines(6));
  EXPECT_EQ(static_cast<LineRow*>(list->CurrentDisplayer())->number, 5);

  list->MoveToTheLeft();
  list->MoveToTheLeft();  // refused: they still glide
  EXPECT_EQ(list->CurrentSlot(), 4);
  list->Owner()->SetActive(false);
  list->Owner()->SetActive(true);
  list->MoveToTheLeft();
  Steps(20);
  // The call after reopening was refused too, otherwise element 3 would be in the middle and
  // element 4 at 840.
  EXPECT_FLOAT_EQ(Shown(list).at(4).Center().x, 540);
}

}  // namespace
