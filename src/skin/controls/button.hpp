#pragma once
#include "engine/controls/button.hpp"
#include "skin/blocks/label.hpp"

namespace skin {

using engine::Button;

// Green: the one main action of a screen. Red: deleting, leaving. Brass: prices. Felt: everything else.
// Paper: "no".
enum class Kind { Green, Brass, Felt, Paper, Red };

struct PushButton {
  Button* button;
  Text* text;
  Button* operator->() const { return button; }
};
PushButton MakeButton(Parent parent, const Place& place, Kind kind, const Words& words = {},
                      char32_t icon = 0);

struct IconButton {
  Button* button;
  Text* caption;  // null without words
  Button* operator->() const { return button; }
};
IconButton MakeRoundButton(Parent parent, const Place& place, char32_t icon, const Words& words = {});

// The back button and the page's title.
Button* TitleBar(Parent page, const Words& title);

}  // namespace skin
