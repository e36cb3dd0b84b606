#pragma once
#include <string_view>
#include <vector>

#include "engine/base/color.hpp"
#include "engine/text/fonts.hpp"

namespace engine {

struct TextStyle;

// A part of a text that looks the same throughout, or one inline picture.
struct TextSpan {
  std::string_view letters;
  Face face;
  float size;
  Color color;
  bool ownColor;
  int picture = -1;
};
// Tags that are unknown stay as they are written: "a < b".
std::vector<TextSpan> ParseMarkup(std::string_view markup, const TextStyle& style);
TextSpan PlainSpan(std::string_view text, const TextStyle& style);  // whatever tags it has

int FindInlinePicture(std::string_view name);  // -1 when there is none
float InlinePictureWidth(int picture);         // parts of the letters' size

}  // namespace engine
