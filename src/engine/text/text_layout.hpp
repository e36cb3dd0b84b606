#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/painter.hpp"

namespace engine {

enum class Font : uint8_t { Regular, Medium, Bold, Heavy, Black, BlackItalic };
enum class Align : uint8_t { Left, Center, Right };

struct TextStyle {
  Font font = Font::Regular;
  float size = 30;
  Color color;
  float lineHeight = 0;  // from baseline to baseline; 0: 1.25 times the size
  bool operator==(const TextStyle&) const = default;
};

struct LaidGlyph {
  uint8_t face;
  bool picture;  // glyph is then the number of an inline picture
  uint32_t glyph;
  float x, baseline, size, advance;
  Color color;
  bool ownColor;  // from a tag: it stays when the component's colour changes
  int letter;
};

struct TextLayout {
  std::vector<LaidGlyph> glyphs;  // spaces too
  float width = 0, height = 0;
  int lines = 0, letters = 0;
};

struct TextOptions {
  float width = 1e6f;
  bool wrap = false;
  Align align = Align::Left;
  bool plain = false;  // what players wrote: no tags
};

// Lays out in the fonts' own units, so lines break alike in every window, and without one. Understands
// <b> <i> <color=#rrggbb> <size=…> <sprite name=…>; letters a font lacks come from the next one.
// Lines that are centred and wrapped are of even length.
TextLayout LayOutText(std::string_view markup, const TextStyle& style, const TextOptions& options);

struct LetterShift {
  Vector2 offset;
  float degrees = 0;
  bool operator==(const LetterShift&) const = default;
};

// How letters are filled. Colours run from each letter's top to its bottom.
struct TextPaint {
  Color top, bottom;
  float edge = 0;         // draws a line of this thickness around the letters in place of the letters
  bool tagColors = true;  // a shadow has none
  TextPaint(Color color) : top(color), bottom(color) {}
  TextPaint(Color top, Color bottom) : top(top), bottom(bottom) {}
};
void DrawText(Painter& painter, const TextLayout& text, Vector2 at, const TextPaint& paint,
              const std::vector<LetterShift>* perLetter = nullptr);

// A picture within a text: <sprite name=…> draws it as high as the letters.
using InlinePicture = void (*)(Painter&, Rect);
void RegisterInlinePicture(const std::string& name, float widthPerSize, InlinePicture draw);

}  // namespace engine
