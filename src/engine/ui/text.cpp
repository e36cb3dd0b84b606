#include "engine/ui/text.hpp"

#include <algorithm>
#include <cmath>

#include "engine/base/unicode.hpp"

namespace engine {

Text::Text() {
  _takesTaps = false;
}
Text::~Text() = default;

// ---- what is shown

template <class Field, class New>
void Text::ChangeLayout(Field& field, New&& value) {
  if (field == value) return;
  field = std::forward<New>(value);
  _laidFor = {-1, -1};
  Changed();
}

void Text::SetText(std::string_view text) {
  ChangeLayout(_text, text);
}
void Text::SetStyle(const TextStyle& style) {
  ChangeLayout(_style, style);
  SetColor(style.color);
}
void Text::SetWrap(bool wrap) {
  ChangeLayout(_wrap, wrap);
}
void Text::SetAlign(Align align, VerticalAlign vertical) {
  ChangeLayout(_align, align);
  Change(_vertical, vertical);
}
void Text::SetSmallest(float part) {
  ChangeLayout(_smallest, part);
}
void Text::SetPlain(bool plain) {
  ChangeLayout(_plain, plain);
}
void Text::SetShadow(Color color, float down) {
  Change(_shadow, color);
  Change(_shadowDown, down);
}
void Text::SetLowColor(std::optional<Color> low) {
  Change(_low, low);
}
void Text::SetEdge(Color color, float thickness) {
  Change(_edge, color);
  Change(_edgeThickness, thickness);
}
void Text::SetLetters(std::vector<LetterShift> shifts) {
  Change(_letters, std::move(shifts));
}

// ---- how large it is

// What a player wrote with line breaks would lie over the neighbours of a label of one line.
std::string Text::Written(std::string_view text) const {
  std::string written(text);
  if (_plain && !_wrap) std::ranges::replace(written, '\n', ' ');
  return written;
}

TextLayout Text::LayOut(std::string_view text, float size, float width) const {
  TextStyle style = _style;
  style.size = size;
  style.lineHeight *= size / _style.size;
  return LayOutText(Written(text), style, {.width = width, .wrap = _wrap, .align = _align, .plain = _plain});
}

int Text::LetterCount() {
  return Laid(Owner()->Size()).letters;
}
float Text::ShownSize() {
  Laid(Owner()->Size());
  return _shownSize;
}
float Text::PreferredWidth() const {
  return LayOutText(Written(_text), _style, {.plain = _plain}).width;
}
float Text::PreferredHeight(float width) const {
  return LayOut(_text, _style.size, width).height;
}

const TextLayout& Text::Laid(Vector2 room) {
  if (_laidFor == room) return _laid;
  _laidFor = room;
  FitInto(room);
  return _laid;
}

void Text::FitInto(Vector2 room) {
  _shownSize = _style.size;
  _laid = LayOut(_text, _shownSize, room.x);
  if (_smallest <= 0) return;
  auto isTooWide = [&] { return _laid.width > room.x + 0.5f; };
  auto isTooHigh = [&] { return _wrap && _laid.height > room.y + 0.5f; };
  float least = _style.size * std::min(_smallest, 1.f);
  while ((isTooWide() || isTooHigh()) && _shownSize > least) {
    float fitting = isTooWide() ? _shownSize * room.x / _laid.width : _shownSize;
    _shownSize = std::max(least, std::min(std::floor(fitting), _shownSize - 1));
    _laid = LayOut(_text, _shownSize, room.x);
  }
  if (!_wrap && isTooWide()) CutTo(room.x);
}

// Tags don't count as letters, and stay whole.
static size_t EndOfLetter(std::string_view text, size_t at, bool plain) {
  while (!plain && at < text.size() && text[at] == '<') {
    size_t end = text.find('>', at);
    if (end == std::string_view::npos) break;
    at = end + 1;
  }
  return LetterAfter(text, at);
}

void Text::CutTo(float width) {
  std::vector<size_t> ends{0};
  while (ends.back() < _text.size()) ends.push_back(EndOfLetter(_text, ends.back(), _plain));
  auto cut = [&](size_t letters) {
    std::string start = _text.substr(0, ends[letters]);
    while (start.ends_with(' ')) start.pop_back();
    return LayOut(start + "…", _shownSize, width);
  };
  size_t fits = 0, tooMany = ends.size() - 1;
  while (fits + 1 < tooMany) {
    size_t middle = (fits + tooMany) / 2;
    (cut(middle).width <= width + 0.5f ? fits : tooMany) = middle;
  }
  _laid = cut(fits);
}

float Text::Top(float height) const {
  float free = height - _laid.height;
  return _vertical == VerticalAlign::Top ? 0 : _vertical == VerticalAlign::Middle ? free / 2 : free;
}

// ---- where its letters are

static float MiddleOf(const LaidGlyph& glyph) {
  return glyph.baseline - glyph.size * 0.358f;  // half a capital letter
}

Vector2 Text::PlaceAfter(int letters) {
  Rect all = LettersPlace();
  if (_laid.glyphs.empty()) return all.Center();
  Vector2 place{_laid.glyphs.front().x, MiddleOf(_laid.glyphs.front()) + all.y};
  for (const LaidGlyph& glyph : _laid.glyphs)
    if (glyph.letter < letters) place = {glyph.x + glyph.advance, MiddleOf(glyph) + all.y};
  return place;
}

Rect Text::LettersPlace() {
  Vector2 room = Owner()->Size();
  const TextLayout& laid = Laid(room);
  float free = room.x - laid.width;
  float left = _align == Align::Left ? 0 : _align == Align::Center ? free / 2 : free;
  return {left, Top(room.y), laid.width, laid.height};
}

int Text::LettersBefore(Vector2 place) {
  int nearest = 0;
  float least = 1e9f;
  for (int letters = 0; letters <= LetterCount(); ++letters) {
    Vector2 gap = PlaceAfter(letters) - place;
    float distance = std::fabs(gap.x) + 100 * std::round(std::fabs(gap.y) / _shownSize);  // the line first
    if (distance >= least) continue;
    least = distance;
    nearest = letters;
  }
  return nearest;
}

// ---- drawing

void Text::OnDraw(Painter& painter, Rect own) {
  if (_text.empty()) return;
  GreyLook look(painter, _grey, _opacity);
  const TextLayout& laid = Laid(own.Size());
  float top = Top(own.height);
  const auto* letters = _letters.empty() ? nullptr : &_letters;
  if (_shadow.a > 0) {
    TextPaint shadow(_shadow.Faded(_color.a));
    shadow.tagColors = false;
    DrawText(painter, laid, {0, top + _shadowDown}, shadow, letters);
  }
  if (_edge.a > 0 && _edgeThickness > 0) {
    TextPaint edge(_edge.Faded(_color.a));
    edge.edge = _edgeThickness;
    DrawText(painter, laid, {0, top}, edge, letters);
  }
  DrawText(painter, laid, {0, top}, {_color, _low ? _low->Faded(_color.a) : _color}, letters);
}

}  // namespace engine
