#pragma once
#include "engine/controls/input_field.hpp"
#include "skin/blocks/label.hpp"

namespace skin {

// A field to write in, with room for what is wrong with it below.
struct TextField {
  engine::InputField* input;
  Shape* face;
  Text* error;
  engine::InputField* operator->() const { return input; }
  void ShowError(const Words& words) const;  // none: all is well again
};
TextField MakeTextField(Parent parent, const Place& place, const Words& hint, bool password = false);
inline constexpr float kFieldHeight = 104;

}  // namespace skin
