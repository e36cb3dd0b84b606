#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/layout/layout_element.hpp"
#include "engine/text/text_layout.hpp"
#include "engine/ui/graphic.hpp"

namespace engine {

enum class VerticalAlign : uint8_t { Top, Middle, Bottom };

// Text with markup (see text_layout.hpp). One that is too long for its rectangle gets smaller, down to 85 %,
// and then ends in "…".
class Text : public Graphic, public IPreferredSize {
 public:
  Text();
  ~Text() override;
  const std::string& GetText() const { return _text; }
  void SetText(std::string_view text);
  const TextStyle& Style() const { return _style; }
  void SetStyle(const TextStyle& style);  // and its colour
  bool IsWrapped() const { return _wrap; }
  void SetWrap(bool wrap);
  void SetAlign(Align align, VerticalAlign vertical = VerticalAlign::Middle);
  // How small a text that is too long may get, as a part of its size: 1 only cuts it, 0 lets it flow over.
  // Automatic sizes are small values.
  void SetSmallest(float part);
  void SetShadow(Color color, float down);
  Color ShadowColor() const { return _shadow; }
  void SetShadowColor(Color color) { Change(_shadow, color); }
  void SetLowColor(std::optional<Color> low);        // each letter's colour runs down to this one
  void SetEdge(Color color, float thickness);        // a line around the letters
  void SetPlain(bool plain);                         // what players wrote: no markup
  void SetLetters(std::vector<LetterShift> shifts);  // one for each letter, or none

  int LetterCount();
  float ShownSize();  // of the font, after shrinking
  // The place behind so many letters, in the middle of their line; from the top left corner, Y down.
  Vector2 PlaceAfter(int letters);
  int LettersBefore(Vector2 place);  // the other way round: the nearest gap
  Rect LettersPlace();               // of all lines, counted in the same way
  float PreferredWidth() const override;
  float PreferredHeight(float width) const override;
  float PreferredHeight() const { return PreferredHeight(Owner()->Size().x); }

  void OnDraw(Painter& painter, Rect own) override;

 private:
  template <class Field, class New>
  void ChangeLayout(Field& field, New&& value);
  std::string Written(std::string_view text) const;
  TextLayout LayOut(std::string_view text, float size, float width) const;
  const TextLayout& Laid(Vector2 room);
  void FitInto(Vector2 room);
  void CutTo(float width);
  float Top(float height) const;  // of the first line

  std::string _text;
  TextStyle _style;
  bool _wrap = false;
  Align _align = Align::Left;
  VerticalAlign _vertical = VerticalAlign::Middle;
  float _smallest = 0.85f;
  bool _plain = false;
  Color _shadow{0, 0, 0, 0};
  float _shadowDown = 0;
  std::optional<Color> _low;
  Color _edge{0, 0, 0, 0};
  float _edgeThickness = 0;
  std::vector<LetterShift> _letters;

  TextLayout _laid;  // for this room, in this size
  Vector2 _laidFor{-1, -1};
  float _shownSize = 0;
};

}  // namespace engine
