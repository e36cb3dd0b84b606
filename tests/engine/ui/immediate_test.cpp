#include "engine/ui/immediate.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/ui/pointer.hpp"

using namespace engine;

namespace {

struct TwoWindows : ImmediatePanel {
  int back = 0, front = 0, aside = 0;
  void OnGui(ImmediateGui& gui) override {
    Rect room = gui.Window({100, 100, 400, 300}, "Back");
    if (gui.Button({room.x, room.y, 100, 60}, "Back")) ++back;
    gui.Window({100, 100, 400, 300}, "Front");
    if (gui.Button({room.x, room.y, 100, 60}, "Front")) ++front;
    if (gui.Button({600, 100, 100, 60}, "Aside")) ++aside;
  }
};

TEST(ImmediatePanels, ATapReachesTheTopmostButtonOnly) {
  Engine engine;
  SceneObject* screen = NewSceneObject("screen");
  screen->SetAnchors({0, 0}, {1, 1});
  screen->SetOffsets({}, {});
  auto* panel = screen->Add<TwoWindows>();
  engine.Step(0.02f);
  Pointer pointer;
  auto tap = [&](float x, float fromTop) {
    pointer.Press({x, kCanvasHeight - fromTop});
    pointer.Release({x, kCanvasHeight - fromTop});
  };
  tap(130, 170);
  EXPECT_EQ(panel->back, 0);
  EXPECT_EQ(panel->front, 1);
  tap(610, 110);
  EXPECT_EQ(panel->aside, 1);
  tap(400, 350);
  EXPECT_EQ(panel->back + panel->front + panel->aside, 2) << "the window itself";
  EXPECT_EQ(FindTapped({800, 800}), nullptr) << "what lies behind gets the other taps";
}

}  // namespace
