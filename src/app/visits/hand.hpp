#pragma once
#include <optional>
#include <string_view>

#include "engine/input/input.hpp"
#include "engine/ui/pointer.hpp"

namespace zolvek::app {

// Does to the screen what a player's hand can, and no more, at once.
//
// A thing is named by the name of its object, by the key of its words, which is the same in every language,
// or by the words themselves: "back", "_PLAY_NOW", "Lysandre". Names of objects around it may stand before
// that, the path of its scene too, with any of them left out: "card 101/buy", "menu/header/coins". Of several
// the first is meant that can be reached.
class Hand {
 public:
  bool CanTap(std::string_view control) const;      // it is shown, nothing covers it, and it is not disabled
  bool IsDisabled(std::string_view control) const;  // it is seen so
  bool CanDrag(std::string_view thing) const;
  bool Sees(std::string_view thing) const { return Count(thing) > 0; }
  bool Reads(std::string_view text) const { return TextOf(text).has_value(); }
  int Count(std::string_view thing) const;  // of those that are seen
  // Of this text, or of the first one within this object; with its markup.
  std::optional<std::string> TextOf(std::string_view thing) const;
  std::optional<int64_t> NumberOf(std::string_view thing) const;  // the first in it: 1200 of "1 200/5 000"

  // These throw when a player could not.
  void Tap(std::string_view control);
  void Write(std::string_view field, const std::string& text);  // in place of what stands there
  void Slide(std::string_view slider, float part);              // 0 to 1 of its track
  void Press(engine::Key key);
  engine::Vector2 PlaceToTap(std::string_view control) const;
  engine::Vector2 PlaceToDrag(std::string_view thing) const;

  engine::Pointer finger;  // for what takes more than a moment
};

}  // namespace zolvek::app
