/*
 * Builds the rows that show one person each: PersonRow for lists with buttons, RankingRow for
 * places and points. Both carry an avatar with a picture on it and two texts, and a small layout
 * component centres the name while the second line is empty or hidden. In a PersonRow the right
 * end of the texts marks the room that is still free, and each new button moves it to the left.
 * RankMark shows the place, with a medal behind it for the first three.
 */
#include "skin/tiles/person_row.hpp"

#include "skin/palette.hpp"
#include "skin/symbols.hpp"

namespace skin {

using namespace palette;

namespace {
// Keeps a name in the middle of its row while the line under it is empty.
struct NameAndSecondLine final : engine::Component {
  Text *name = nullptr, *second = nullptr;
  // How far the name's middle lies above the row's middle when there is a second line.
  float rise = 0;

  // Sets only the height and keeps x. In a row 146 high with a rise of 22 the name sits at -73
  // alone and at -51 above a second line.
  void OnLayout() override {
    bool alone = second->GetText().empty() || !second->Owner()->IsActive();
    engine::SceneObject* line = name->Owner();
    line->SetAnchoredPosition({line->AnchoredPosition().x, -Owner()->Size().y / 2 + (alone ? 0 : rise)});
  }
};
}  // namespace

// The rise has to agree with the place given to the name's label, or the name jumps at the first
// layout.
static void CenterLoneName(Shape* box, Text* name, Text* second, float rise) {
  box->Owner()->AddWith<NameAndSecondLine>(
      [&](NameAndSecondLine& lines) { lines.name = name, lines.second = second, lines.rise = rise; });
}

static void DrawOnlineDot(engine::Painter& painter, engine::Rect r, engine::State) {
  // A larger disc in dark colours goes 4 beyond the dot and sets it off from the avatar.
  painter.Disc(r.Center(), r.width / 2 + 4, Rgb(0x1B4D55), Rgb(0x184650));
  painter.Disc(r.Center(), r.width / 2, Rgb(0xA9E36C), Rgb(0x4FA33A));
}

// A place at the right end of the texts, which make room for it.
static Place TakeRoom(const PersonRow& row, float width) {
  constexpr float kGap = 18, kHeight = 84;
  // Negative, counted from the row's right edge. It is the only record of the room already taken,
  // so buttons must be added one after the other.
  float end = row.name->Owner()->OffsetMax().x;
  // Starting from -32, a button 190 wide moves both texts to -240, and the next one ends there.
  for (Text* text : {row.name, row.second})
    text->Owner()->SetOffsetMax({end - width - kGap, text->Owner()->OffsetMax().y});
  return {row.box->Owner()->Size().x + end - width, 30, width, kHeight, engine::Right};
}

Button* PersonRow::AddButton(Kind kind, char32_t symbol) const {
  return MakeButton(box, TakeRoom(*this, 96), kind, {}, symbol).button;
}

PersonRow MakePersonRow(Parent list, const Words& action) {
  // The braces empty the action too, which stays so when there are no words for it.
  PersonRow row{};
  row.box = Surface(list, {0, 0, 0, kRowHeight}, look::Row);
  row.avatar = engine::Make<Avatar>(row.box, {32, 21, 104, 104}, "avatar");
  row.picture = AddPicture(row.avatar);
  row.online = Surface(row.avatar, {76, 76, 26, 26}, DrawOnlineDot)->Owner();
  row.online->SetActive(false);
  row.name = Label(row.box, {164, 26, -32, 50}, type::Name);
  row.second = Label(row.box, {164, 81, -32, 40}, type::Second);
  CenterLoneName(row.box, row.name, row.second, 22);
  // Only after both texts are made, because TakeRoom reads and moves their right ends.
  if (action != Words()) row.action = MakeButton(row.box, TakeRoom(row, 190), Kind::Felt, action);
  return row;
}

// ---- rankings

static void DrawOwnRow(engine::Painter& painter, engine::Rect r, engine::State state) {
  // Painted before the chosen look, 8 lower, so that the row seems raised.
  painter.Shadow({r.x, r.y + 8, r.width, r.height}, 28, 14, kShadow.WithAlpha(0.5f));
  look::Chosen(painter, r, state);
}

// The colour tag closes after the star, so the points keep the colour of their label.
std::string Starred(const std::string& points) {
  return "<color=#F0C877>★</color> " + points;
}

// In white, to be tinted.
static void DrawRankMedal(engine::Painter& painter, engine::Rect r, engine::State) {
  const float radius = r.width / 2;
  painter.Disc(r.Center() + engine::Vector2{0, 4}, radius, Rgb(0x5A5040), Rgb(0x5A5040));
  painter.Disc(r.Center(), radius, kWhite, Rgb(0xCDBFA6));
  painter.Ring(r.Center(), radius - 5, 2, Rgb(0x5A5040, 35), Rgb(0x5A5040, 20));
}

void RankMark::Show(int place, const std::string& written) const {
  constexpr Color kMedals[] = {Rgb(0xFFDC7A), Rgb(0xE4F2FA), Rgb(0xF2AC7C)};
  // Also guards the index below: place 2 takes the second colour, while 0 or 4 hides the medal and
  // writes in the pale colour.
  const bool hasMedal = place >= 1 && place <= 3;
  medal->Owner()->SetActive(hasMedal);
  if (hasMedal) medal->SetColor(kMedals[place - 1]);
  text->SetText(written);
  text->SetColor(hasMedal ? kInkOnBrass : kMist);
}

RankMark MakeRankMark(Parent row, float left) {
  constexpr float kWidth = 88, kMedal = 76;
  // Needs the row's height, so the row must have its size by now; 120 gives 22.
  const float top = (row.object->Size().y - kMedal) / 2;
  // Medal and figure share one middle: with left at 132 both are centred on 176.
  RankMark mark{Surface(row, {left + (kWidth - kMedal) / 2, top, kMedal, kMedal}, DrawRankMedal),
                Label(row, {left, 0, kWidth, 0}, {engine::Font::Black, 38, kMist}, {}, Align::Center)};
  mark.medal->SetTakesTaps(false);
  mark.medal->Owner()->SetActive(false);
  mark.text->SetSmallest(0.6f);
  return mark;
}

void RankingRow::SetPoints(const std::string& amount) const {
  points->SetText(Starred(amount));
}

// Sets look and ring both ways, so a row can be used again for someone else.
void RankingRow::SetOwn(bool own) const {
  box->SetRecipe(own ? DrawOwnRow : look::Row);
  avatar->SetBrass(own);
}

RankingRow MakeRankingRow(Parent list) {
  constexpr engine::TextStyle kFigures{engine::Font::Black, 38, kIvory};
  RankingRow row;
  row.box = Surface(list, {0, 0, 0, kRankingRowHeight}, look::Row);
  row.avatar = engine::Make<Avatar>(row.box, {28, 16, 88, 88}, "avatar");
  row.picture = AddPicture(row.avatar);
  row.rank = MakeRankMark(row.box, 132);
  row.name = Label(row.box, {238, 17, -250, 48}, kFigures);
  row.second = Label(row.box, {238, 64, -250, 38}, type::Caption);
  // Ends 32 before the right edge and starts 242 before it, which leaves 8 to the texts that end
  // at -250.
  row.points = Label(row.box, {row.box->Owner()->Size().x - 242, 0, 210, 0, engine::Right}, kFigures, {},
                     Align::Right);
  // The name's label has its middle at 17 + 24 = 41, which is 60 - 19.
  CenterLoneName(row.box, row.name, row.second, 19);
  return row;
}

}  // namespace skin
