/*
 * Stacks titles, texts, fields and buttons in a panel that grows with them. Most Add methods take
 * the next free line, so the order of calls is the order from top to bottom. Check boxes and extra
 * buttons get a place from the caller, who takes it from Line, SplitLine or PartOfLine.
 */
#include "skin/controls/form.hpp"

#include "engine/controls/toggle.hpp"
#include "engine/ui/canvas_group.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"
#include "skin/type.hpp"

namespace skin {

static constexpr float kMargin = 32, kInset = 32;
static constexpr float kLowestEdge = 1848;  // the client's version stands below

Form::Form(Parent page) : _panel(engine::Group(page)), _nextTop(kInset) {
  _panel->Add<engine::CanvasGroup>();
  _panel->Add<Shape>()->SetRecipe(look::Panel);
}

// Reserves a line and resizes the panel around it. The lower edge stays at 1848, so the panel
// grows upwards: a first line of 64 makes it 32 + 64 + 32 = 128 high, with its top at 1720.
Place Form::Line(float height) {
  Place line{kInset, _nextTop, kWidth, height};
  float all = _nextTop + height + kInset;
  engine::SetPlace(_panel,
                   {kMargin, kLowestEdge - all, kWidth + 2 * kInset, all, engine::Center | engine::Bottom});
  _nextTop += height + kGap;
  return line;
}

// Uses up one line. The right part has the given width, the left one gets the rest less the gap.
Form::Halves Form::SplitLine(float rightWidth) {
  Place line = Line();
  return {{line.x, line.y, line.w - kGap - rightWidth, line.h},
          {line.x + line.w - rightWidth, line.y, rightWidth, line.h}};
}

Place Form::PartOfLine(int index, int count) {
  // Count parts have one gap fewer, hence the added kGap: two parts are (kWidth - kGap) / 2 wide
  // each. The index starts at 0, and x and y count from the line, not from the panel.
  float step = (kWidth + kGap) / float(count);
  return {step * float(index), 0, step - kGap, kLine};
}

void Form::AddTitle(const Words& words) {
  Label(_panel, Line(64), type::PanelTitle, words, Align::Center);
}

Text* Form::AddText(const Words& words) {
  return Paragraph(_panel, Line(96), type::PanelText, words);
}

void Form::AddDivider(const Words& words) {
  Label(Surface(_panel, Line(32), look::Divider), {}, type::Caption, words, Align::Center);
}

TextField Form::AddField(const Words& hint, bool password) {
  TextField field = MakeTextField(_panel, Line(kFieldHeight), hint, password);
  // Chains the fields in the order they were added.
  if (_lastField) _lastField->_next = field.input;
  _lastField = field.input;
  return field;
}

engine::Toggle* Form::AddCheckBox(const Place& place, const Words& words) {
  constexpr float kBox = 64;
  // The words take taps too, and so does half of the gaps around them.
  auto* line = engine::Make<engine::Graphic>(_panel, {place.x, place.y - kGap / 2, place.w, place.h + kGap});
  Shape* box = Surface(line, {8, (place.h + kGap - kBox) / 2, kBox, kBox}, look::CheckBox);
  auto* mark = engine::Make<Icon>(box, {14, 14, -14, -14});
  mark->SetSymbol(symbol::Yes);
  mark->SetColors(palette::kInkOnBrass, palette::kInkOnBrass);
  Paragraph(line, {kBox + 32, 0, 0, 0}, type::Choice, words, Align::Left);

  auto* toggle = engine::Add<engine::Toggle>(line);
  toggle->_face = box;
  toggle->_mark = mark->Owner();
  return toggle;
}

PushButton Form::AddMainButton(const Words& words) {
  PushButton main = MakeButton(_panel, Line(140), Kind::Green, words);
  // Submitting the last field clicks the button. Only a field added before this call is wired, so
  // the fields come first.
  if (_lastField) _lastField->_submitted.Add(main.button, [main](const std::string&) { main->Click(); });
  return main;
}

PushButton Form::AddButton(const Place& place, const Words& words, char32_t icon, Kind kind) {
  return MakeButton(_panel, place, kind, words, icon);
}

}  // namespace skin
