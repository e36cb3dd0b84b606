#include <gtest/gtest.h>

#include "engine/controls/scroll_view.hpp"
#include "engine/controls/scrollbar.hpp"
#include "support/finger.hpp"

using namespace engine;

namespace {

constexpr float kFrame = 1 / 60.f;

struct Scrolling : testing::Test {
  Engine engine;
  Finger finger;
  ScrollView* view = Make<ScrollView>(engine.DrawOrder().front(), {0, 0, 400, 400});
  void SetUp() override {
    view->_viewport = view->Owner();
    view->_content = Group(view, {0, 0, 400, 1400});
    engine.Step(kFrame);
  }
  float Top() { return PlaceOf(view->_content.get()).y; }
  void Drag(float by, int frames) {
    finger.Press(200, 200);
    for (int i = 1; i <= frames; ++i) {
      finger.Move(200, 200 + by * float(i) / float(frames));
      engine.Step(kFrame);
    }
  }
  int FramesUntilRest() {
    for (int frame = 0; frame < 600; ++frame) {
      uint64_t changes = engine.Changes();
      engine.Step(kFrame);
      if (engine.Changes() == changes) return frame;
    }
    return -1;
  }
};

TEST_F(Scrolling, APositionBeyondTheEndSpringsBack) {
  EXPECT_EQ(view->NormalizedPosition(), (Vector2{0, 1}));
  view->SetNormalizedPosition({0, -0.5f});
  EXPECT_FLOAT_EQ(Top(), -1500);
  engine.Step(kFrame);
  EXPECT_GT(FramesUntilRest(), 0);
  EXPECT_FLOAT_EQ(Top(), -1000);
}

TEST_F(Scrolling, EachMovementHasItsLimits) {
  struct Case {
    ScrollView::Movement movement;
    float pulledLeast, pulledMost, atRest;
  } cases[] = {
      {ScrollView::Movement::Clamped, 0, 0, 0},
      {ScrollView::Movement::Elastic, 30, 100, 0},
  };
  for (const Case& c : cases) {
    view->_movement = c.movement;
    view->SetNormalizedPosition({0, 1});
    Drag(150, 5);
    EXPECT_GE(Top(), c.pulledLeast);
    EXPECT_LE(Top(), c.pulledMost);
    finger.Release(200, 350);
    EXPECT_GE(FramesUntilRest(), 0);
    EXPECT_EQ(Top(), c.atRest);
  }
}

TEST_F(Scrolling, AThrownListRollsOutAndATouchStopsIt) {
  Drag(-100, 5);
  finger.Release(200, 100);
  float released = Top();
  EXPECT_LT(released, -90);
  engine.Step(kFrame);
  EXPECT_GT(view->Velocity().y, 300);
  finger.Press(200, 200);
  engine.Step(kFrame);
  EXPECT_EQ(FramesUntilRest(), 0);
  finger.Release(200, 200);

  view->SetVelocity({0, 5000});
  EXPECT_GT(FramesUntilRest(), 10);
  EXPECT_EQ(view->NormalizedPosition().y, 0) << "thrown beyond its end, it springs back to it";
  EXPECT_EQ(engine.Routines().Count(), 0u) << "a resting list costs nothing";
}

TEST_F(Scrolling, AFingerThatRestsThrowsNothing) {
  Drag(-100, 5);
  for (int i = 0; i < 30; ++i) engine.Step(kFrame);
  finger.Release(200, 100);
  EXPECT_EQ(FramesUntilRest(), 0);
}

TEST_F(Scrolling, ABarFollowsAndLeads) {
  auto* bar = Make<Scrollbar>(engine.DrawOrder().front(), {400, 500, 20, 400});
  bar->_direction = Direction::BottomToTop;
  bar->_handle = Group(bar);
  ScrollView* other;
  {
    Construction together;
    other = Make<ScrollView>(engine.DrawOrder().front(), {0, 500, 400, 400});
    other->_viewport = other->Owner();
    other->_content = Group(other, {0, 0, 400, 1600});
    other->_verticalBar = bar;
  }
  engine.Step(kFrame);
  EXPECT_EQ(PlaceOf(bar->_handle.get()), (Rect{400, 500, 20, 100})) << "a quarter is seen, from the top";
  other->SetNormalizedPosition({0, 0.5f});
  EXPECT_EQ(bar->Value(), 0.5f);
  finger.Press(410, 700);
  finger.Move(410, 900);
  EXPECT_EQ(other->NormalizedPosition().y, 0);
  EXPECT_EQ(PlaceOf(bar->_handle.get()), (Rect{400, 800, 20, 100}));
}

}  // namespace
