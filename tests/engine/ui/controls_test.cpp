#include <gtest/gtest.h>

#include "engine/controls/button.hpp"
#include "engine/controls/slider.hpp"
#include "engine/controls/toggle.hpp"
#include "engine/layout/layout_group.hpp"
#include "engine/ui/graphic.hpp"
#include "support/finger.hpp"

using namespace engine;

namespace {

struct Controls : testing::Test {
  Engine engine;
  SceneObject* canvas = engine.DrawOrder().front();
  Finger finger;
};

TEST_F(Controls, ASliderIsDraggedAndSetSilently) {
  auto* slider = Make<Slider>(canvas, {100, 0, 200, 50});
  slider->_handle = Group(slider, {0, 0, 20, 50});
  slider->_most = 10;
  std::vector<float> told;
  slider->_changed.Add(slider, [&](float value) { told.push_back(value); });

  finger.Press(150, 25);
  finger.Move(500, 25);
  finger.Release(500, 25);
  EXPECT_EQ(told, (std::vector<float>{2.5f, 10}));
  slider->SetValueSilently(5);
  slider->SetValue(5);
  EXPECT_EQ(told.size(), 2u);
  EXPECT_EQ(PlaceOf(slider->_handle.get()), (Rect{190, 0, 20, 50}));
  finger.Press(195, 25);
  EXPECT_EQ(slider->Value(), 5) << "taken beside its middle, the handle stays";
}

TEST_F(Controls, OfAGroupOneToggleIsOn) {
  auto* group = Make<ToggleGroup>(canvas);
  Toggle* toggles[3];
  std::string told;
  for (int i = 0; i < 3; ++i) {
    toggles[i] = Make<Toggle>(group, {100 * float(i), 0, 100, 100});
    Add<Graphic>(toggles[i]);
    toggles[i]->SetGroup(group);
    toggles[i]->_changed.Add(group, [&told, i](bool on) { told += std::to_string(i) + (on ? "+" : "-"); });
  }
  finger.Tap(50, 50);
  finger.Tap(50, 50);
  finger.Tap(250, 50);
  EXPECT_EQ(told, "0+0-2+");
  EXPECT_EQ(group->Selected(), toggles[2]);
  Destroy(toggles[2]->Owner());
  engine.Step(0);
  EXPECT_EQ(group->Selected(), nullptr);
}

TEST(Keys, GoDownOnceUntilTheyAreReleased) {
  Engine engine;
  Input& input = engine.GetInput();
  int presses = 0;
  input._pressed.Add(engine.DrawOrder().front(), [&](Key) { ++presses; });
  input.Press(Key::Escape);
  EXPECT_FALSE(input.WentDown(Key::Escape)) << "it counts from the next frame on";
  engine.Step(0);
  EXPECT_TRUE(input.WentDown(Key::Escape));
  input.Press(Key::Escape);
  engine.Step(0);
  EXPECT_FALSE(input.WentDown(Key::Escape)) << "held";
  EXPECT_EQ(presses, 2);
}

}  // namespace
