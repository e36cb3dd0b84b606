/*
 * Makes a row of tabs in a well, and chips that can be on or off. A tap on a tab goes through Tap,
 * which selects it and then raises _selected, while Select alone only changes the look. A chip has
 * no state of its own: SetOn repaints its parts, and the caller remembers whether it is on.
 */
#include "skin/controls/tabs.hpp"

#include "skin/blocks/icon.hpp"
#include "skin/blocks/icon_and_words.hpp"
#include "skin/palette.hpp"

namespace skin {

Tabs::~Tabs() = default;

void Tabs::Select(int index) {
  // _index starts at -1, so the first Select of a real tab gets past this and styles them all.
  if (index == _index) return;
  _index = index;
  for (size_t i = 0; i < _tabs.size(); ++i) {
    bool selected = int(i) == index;
    _tabs[i].face->SetRecipe(selected ? look::SelectedTab : nullptr);
    _tabs[i].text->SetStyle(selected ? type::Tab : type::TabOff);
  }
}

void Tabs::Tap(int index) {
  if (index == _index) return;
  // Selects before raising the event, so listeners already find the new index in Selected().
  Select(index);
  _selected(index);
}

Tabs* MakeTabs(Parent parent, const Place& place, std::initializer_list<Words> names, int selected) {
  constexpr float kInset = 6;
  Shape* well = Surface(parent, place, look::Well);
  auto* tabs = well->Owner()->Add<Tabs>();
  // The tabs share what the insets leave: a well 1016 wide with three names gives (1016 - 12) / 3,
  // about 334.7 each. It needs at least one name.
  float width = (well->Owner()->Size().x - 2 * kInset) / float(names.size()), x = kInset;
  for (const Words& name : names) {
    Shape* face = Surface(well, {x, kInset, width, -kInset}, nullptr);
    auto* button = face->Owner()->Add<engine::Button>();
    // The size before push_back is the index this entry is about to get.
    int index = int(tabs->_tabs.size());
    button->_clicked.Add(tabs, [tabs, index] { tabs->Tap(index); });
    tabs->_tabs.push_back({button, face, Label(face, {12, 0, -12, 0}, type::TabOff, name, Align::Center)});
    x += width;
  }
  tabs->Select(selected);
  return tabs;
}

void Chip::SetOn(bool on) const {
  engine::Color ink = on ? palette::kInkOnBrass : palette::kIvory;
  face->SetRecipe(on ? look::ChipOn : look::ChipOff);
  text->SetColor(ink);
  icon->SetColors(ink, ink);
  cross->SetColors(ink, ink);
  cross->Owner()->SetActive(on);
}

static Icon* AddSign(Parent parent, char32_t symbol) {
  auto* icon = engine::Make<Icon>(parent);
  icon->SetSymbol(symbol);
  icon->SetTakesTaps(false);
  // Without a symbol the icon still exists but is inactive, so Chip::icon can be used without a
  // null check.
  icon->Owner()->SetActive(symbol != 0);
  return icon;
}

Chip MakeChip(Parent parent, const Place& place, const Words& words, bool on, char32_t symbol) {
  Shape* face = Surface(parent, place, look::ChipOff);
  Text* text = Label(face, {16, 0, -16, 0}, type::Chip, words, Align::Center);
  Chip chip{face->Owner()->Add<engine::Button>(), face, text, AddSign(face, symbol),
            AddSign(face, symbol::Close)};
  face->Owner()->AddWith<IconAndWords>([&](IconAndWords& all) {
    all._text = text;
    all._icon = chip.icon;
    all._iconBehind = chip.cross;
  });
  chip.SetOn(on);
  return chip;
}

}  // namespace skin
