/*
 * Builds push buttons, round icon buttons and a page's title bar. Each button is a face that
 * carries the engine's Button, with a content group on it for words and icon; the Button gets
 * pointers to both, so it can work with them apart. Colours come from a table by Kind, sizes from
 * the place the face was given.
 */
#include "skin/controls/button.hpp"

#include "skin/blocks/icon.hpp"
#include "skin/blocks/icon_and_words.hpp"
#include "skin/palette.hpp"

namespace skin {

using namespace palette;

namespace {
struct ButtonLook {
  engine::Recipe face;
  Color ink, inkShadow;
};
}  // namespace

static constexpr Color kDisabledInk = Rgb(0xE6EDE9, 85), kDisabledShadow = Rgb(0x2C4347, 50);

// The rows follow the order of Kind, which is the index.
static const ButtonLook& LookOf(Kind kind) {
  static const ButtonLook looks[] = {{look::GreenButton, kWhite, Rgb(0x1D4A22, 75)},
                                     {look::BrassButton, kInkOnBrass, Rgb(0xFFF6D8, 55)},
                                     {look::FeltButton, kIvory, Rgb(0x0A2227, 60)},
                                     {look::PaperButton, kInk, Rgb(0xFFFFFF, 70)},
                                     {look::RedButton, kWhite, Rgb(0x5A141A, 70)}};
  return looks[int(kind)];
}

// Steps by button height: 140 gives 50, 119 gives 42, and anything below 90 gives 34.
static float TextSize(float height) {
  return height >= 190 ? 74 : height >= 120 ? 50 : height >= 90 ? 42 : 34;
}

PushButton MakeButton(Parent parent, const Place& place, Kind kind, const Words& words, char32_t symbol) {
  const ButtonLook& looks = LookOf(kind);
  Shape* face = Surface(parent, place, looks.face);
  engine::Vector2 size = face->Owner()->Size();
  float lip = look::ButtonLip(size.y), textSize = TextSize(size.y);
  auto* button = face->Owner()->Add<Button>();
  // The content ends above the lip, so words are centred on the visible top of the button and not
  // on its whole height.
  auto* content = engine::Group(face, {0, 0, 0, -lip});
  Text* text =
      Label(content, {16, 0, -16, 0}, {engine::Font::Black, textSize, looks.ink}, words, Align::Center);
  text->SetShadow(looks.inkShadow, 2.5f);
  // Symbol 0 means no icon; the words then stay centred alone, without IconAndWords.
  if (symbol) {
    auto* icon = MakeIcon(content, {}, symbol, looks.ink, looks.ink);
    icon->SetShadow(looks.inkShadow, 2.5f);
    content->AddWith<IconAndWords>([&](IconAndWords& both) { both._text = text, both._icon = icon; });
  }
  button->_face = face;
  button->_content = content;
  button->_depth = lip - 2;
  button->_label = text;
  button->_disabledInk = kDisabledInk;
  button->_disabledShadow = kDisabledShadow;
  return {button, text};
}

IconButton MakeRoundButton(Parent parent, const Place& place, char32_t symbol, const Words& words) {
  Shape* face = Surface(parent, place, look::RoundButton);
  // Only the width counts. At 104 the icon is about 54 wide, with an edge of about 25 around it.
  float size = face->Owner()->Size().x, iconSize = size * 0.52f, edge = (size - iconSize) / 2;
  auto* button = face->Owner()->Add<Button>();
  auto* content = engine::Group(face);
  auto* icon = MakeIcon(content, {edge, edge, iconSize, iconSize}, symbol);
  icon->SetShadow(Rgb(0x06181C, 50), 3);
  button->_face = face;
  button->_content = content;
  button->_depth = look::kRoundDepth;
  if (words == Words()) return {button, nullptr};
  // Hangs on the face, not on the content, and is centred below it: for a size of 104 it starts at
  // -68 and reaches to 172.
  Text* caption = Label(face, {size / 2 - 120, size + 8, 240, 40}, {engine::Font::Bold, 27, kIvory}, words,
                        Align::Center);
  caption->SetShadow(Rgb(0x06181C, 80), 2);
  return {button, caption};
}

Button* TitleBar(Parent page, const Words& title) {
  IconButton back = MakeRoundButton(page, {40, 44, 104, 104}, symbol::Back);
  back->Owner()->SetName("back");
  // The title begins 24 after the button's right edge at 144. Both are centred at a height of 96.
  Label(page, {168, 56, -32, 80}, type::PageTitle, title);
  return back.button;
}

}  // namespace skin
