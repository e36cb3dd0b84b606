#pragma once
#include "engine/controls/slider.hpp"
#include "engine/controls/toggle.hpp"
#include "skin/controls/button.hpp"

// Ways to pick one value out of many. Their places give only the width.
namespace skin {

inline constexpr float kPickerHeight = 96;

engine::Slider* MakeSlider(Parent parent, const Place& place);

// A number or a word between two arrows.
struct Stepper {
  Button *previous, *next;
  Text* value;
};
Stepper MakeStepper(Parent parent, const Place& place);

// A centred line 36 high, with a dot for each page; the one that is on is brass.
engine::ToggleGroup* MakePageDots(Parent parent, const Place& place);
engine::Toggle* AddPageDot(engine::ToggleGroup* dots);

}  // namespace skin
