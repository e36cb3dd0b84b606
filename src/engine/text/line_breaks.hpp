#pragma once
#include <cstddef>
#include <vector>

namespace engine {

// What a line is made of: one letter, or one inline picture.
struct LinePiece {
  char32_t letter;  // '\n' ends the line; U+FFFC is a picture
  float advance;
  bool continues = false;  // a mark over the letter before it
};

struct TextLine {
  size_t first, end;  // pieces
  float width;        // without the spaces at its end
};

std::vector<TextLine> BreakLines(const std::vector<LinePiece>& pieces, float width);
// As many lines, but of even length.
std::vector<TextLine> BreakEvenLines(const std::vector<LinePiece>& pieces, float width);

}  // namespace engine
