#pragma once
#include <string_view>

#include "engine/input/input.hpp"
#include "engine/ui/pointer.hpp"

namespace zolvek::app {

// Does to the screen what a player's hand can, and no more. A button, a field or a check box is named by the
// key of its words, which is the same in every language, or by the name of its object.
class Hand {
 public:
  bool CanTap(std::string_view control) const;  // it is shown, and nothing covers it
  bool Reads(std::string_view key) const;       // a text with this key is shown

  // These throw when a player could not.
  void Tap(std::string_view control);
  void Write(std::string_view field, const std::string& text);  // in place of what stands there
  void Press(engine::Key key);

 private:
  engine::Pointer _pointer;
};

}  // namespace zolvek::app
