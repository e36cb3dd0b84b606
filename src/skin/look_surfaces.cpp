/*
 * Paints the panels, fields, papers, bubbles and buttons that Shapes use as their surfaces.
 * Painting goes from the bottom up, with a shadow before the body and an outline after it, so the
 * order of calls matters. Nothing is kept between calls; the rectangle and the state decide the
 * result. The rectangular buttons share one painter and differ only in their tones. Several
 * recipes count from 0, 0 instead of r.x and r.y, so they need a rectangle that starts there.
 */
#include <algorithm>

#include "engine/render/painter.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/rects.hpp"

namespace look {

using namespace palette;
using engine::Vector2;

using skin::Inset, skin::Lowered;

// ---- on felt

void Panel(Painter& painter, Rect r, State) {
  painter.Shadow(Lowered(r, 12), 32, 28, kShadow.WithAlpha(0.4f));
  painter.Box(r, 32, Rgb(0x21606A, 92), Rgb(0x154049, 92));
  painter.Outline(r, 32, 2.5f, Rgb(0xD9F5EA, 30), Rgb(0xD9F5EA, 4));
}

void Row(Painter& painter, Rect r, State) {
  painter.Shadow(Lowered(r, 6), 28, 14, kShadow.WithAlpha(0.32f));
  painter.Box(r, 28, Rgb(0x235F67), Rgb(0x184650));
  painter.Outline(r, 28, 2.5f, Rgb(0xD9F5EA, 26), Rgb(0xD9F5EA, 3));
}

void Well(Painter& painter, Rect r, State) {
  // Half the height as radius turns the ends into half circles, whatever the height.
  float radius = r.height / 2;
  painter.Box(r, radius, Rgb(0x05161A, 62), Rgb(0x08222A, 50));
  painter.Outline(r, radius, 2.5f, kBlack.WithAlpha(0.35f), Rgb(0xD9F5EA, 12));
}

void DiceTray(Painter& painter, Rect r, State) {
  painter.Box(r, 44, Rgb(0x05161A, 78), Rgb(0x0A2A32, 70));
  painter.Outline(r, 44, 3, kBlack.WithAlpha(0.5f), Rgb(0xE9C27A, 45));
}

void SelectedTab(Painter& painter, Rect r, State) {
  float radius = r.height / 2;
  painter.Shadow(Lowered(r, 4), radius, 12, kBlack.WithAlpha(0.4f));
  painter.Box(r, radius, Rgb(0x357C82), Rgb(0x235B62));
  painter.Outline(r, radius, 2.5f, kWhite.WithAlpha(0.3f), kWhite.WithAlpha(0));
}

void Chosen(Painter& painter, Rect r, State) {
  painter.Box(r, 26, Rgb(0x357C82), Rgb(0x235B62));
  painter.Outline(r, 26, 4, kBrass, kBrassLow);
}

void Badge(Painter& painter, Rect r, State) {
  float radius = r.height / 2;
  painter.Shadow(Lowered(r, 4), radius, 10, kBlack.WithAlpha(0.45f));
  // A negative inset grows the rectangle: a dark rim 4 wide shows around the coral, and the radius
  // grows by the same 4 to keep it even.
  painter.Box(Inset(r, -4), radius + 4, Rgb(0x0C282E));
  painter.Box(r, radius, kCoral, kCoralLow);
}

static void FieldWithEdge(Painter& painter, Rect r, float thickness, Color edge) {
  painter.Box(r, 26, Rgb(0x05161A, 70), Rgb(0x0A2A32, 62));
  painter.Outline(r, 26, thickness, edge, edge);
}
void Field(Painter& painter, Rect r, State state) {
  // Editing changes only the edge, from 3 to 4 thick and to brass; the ground stays the same.
  bool edited = state == State::Selected;
  FieldWithEdge(painter, r, edited ? 4 : 3, edited ? kBrassLow : Rgb(0x4F8E8C, 70));
}
void FieldWrong(Painter& painter, Rect r, State) {
  // The state is ignored, so the edge stays coral while the field is edited.
  FieldWithEdge(painter, r, 4, kCoral);
}

void CheckBox(Painter& painter, Rect r, State state) {
  constexpr float kRadius = 18;
  // A ticked box is plain brass without an outline; the tick itself is not painted here.
  if (state == State::Selected) return painter.Box(r, kRadius, kBrass, kBrassLow);
  painter.Box(r, kRadius, Rgb(0x05161A, 70), Rgb(0x0A2A32, 62));
  painter.Outline(r, kRadius, 3, Rgb(0x4F8E8C), Rgb(0x4F8E8C));
}

void Divider(Painter& painter, Rect r, State) {
  constexpr float kRoomForWord = 128;
  Color clear = kMist.WithAlpha(0), line = kMist.WithAlpha(0.35f);
  float length = (r.width - kRoomForWord) / 2, y = r.height / 2 - 1;
  // Corner colours go top left, top right, bottom left, bottom right, so this line grows stronger
  // towards the word and the next one fades away from it.
  painter.Fill({0, y, length, 2}, clear, line, clear, line);
  painter.Fill({r.width - length, y, length, 2}, line, clear, line, clear);
}

void ChipOff(Painter& painter, Rect r, State) {
  painter.Box(r, r.height / 2, Rgb(0x2A6A71), Rgb(0x1B4D55));
  painter.Outline(r, r.height / 2, 2.5f, Rgb(0xD9F5EA, 28), Rgb(0xD9F5EA, 6));
}
void ChipOn(Painter& painter, Rect r, State) {
  painter.Box(r, r.height / 2, kBrass, Rgb(0xD6A24B));
  painter.Outline(r, r.height / 2, 2.5f, kWhite.WithAlpha(0.7f), kWhite.WithAlpha(0));
}

// ---- paper

void PlainPaper(Painter& painter, Rect r, State) {
  painter.Shadow(Lowered(r, 18), 48, 40, kShadow.WithAlpha(0.55f));
  // The same shape 6 lower, in a darker tone, shows below the sheet as its thickness.
  painter.Box(Lowered(r, 6), 48, kPaperEdge);
  painter.Box(r, 48, kPaper, kPaperLow);
  painter.Outline(Inset(r, 16), 34, 3, kPaperLine.WithAlpha(0.6f), kPaperLine.WithAlpha(0.6f));
}

void Paper(Painter& painter, Rect r, State state) {
  PlainPaper(painter, r, state);
  Color ornament = Rgb(0xB08D4E, 60);
  painter.Icon(U'\U0001F661', {72, 64}, 62, ornament);
  painter.Icon(U'\U0001F663', {r.width - 72, 64}, 62, ornament);
}

void TitleRule(Painter& painter, Rect r, State) {
  Color clear = Rgb(0xB08D4E, 0), line = Rgb(0xB08D4E, 90);
  float middle = r.width / 2;
  // Two pieces of 176, each starting 24 from the middle, leave 48 for the star and span 400 in
  // all.
  painter.Fill({middle - 200, 0, 176, 3}, clear, line, clear, line);
  painter.Fill({middle + 24, 0, 176, 3}, line, clear, line, clear);
  painter.Icon(U'✦', {middle, 1}, 26, Rgb(0xA47A34));
}

void Toast(Painter& painter, Rect r, State) {
  painter.Shadow(Lowered(r, 10), r.height / 2, 22, kShadow.WithAlpha(0.5f));
  painter.Box(r, r.height / 2, kPaper, kPaperLow);
}

// Round everywhere but in the speaker's corner.
static void Bubble(Painter& painter, Rect r, bool own, Color top, Color bottom) {
  constexpr float kRadius = 28;
  painter.Box(r, kRadius, top, bottom);
  // The square painted below covers one rounded corner, so its top has to match the gradient at
  // that height: in a bubble 72 high that is 44 / 72, about 0.61 of the way to the bottom colour.
  Color low = Mix(top, bottom, (r.height - kRadius) / r.height);
  float left = own ? r.Right() - kRadius : r.x;
  painter.Fill({left, r.y + r.height - kRadius, kRadius, kRadius}, low, low, bottom, bottom);
}
void OwnBubble(Painter& painter, Rect r, State) {
  Bubble(painter, r, true, Rgb(0x357C82), Rgb(0x235B62));
}
void OtherBubble(Painter& painter, Rect r, State) {
  Bubble(painter, r, false, kPaper, kPaperLow);
}

void GreenDisc(Painter& painter, Rect r, State) {
  painter.Disc(r.Center(), r.width / 2, kGreen, kGreenLow);
}
void CoralDisc(Painter& painter, Rect r, State) {
  painter.Disc(r.Center(), r.width / 2, kCoral, kCoralLow);
}

void Medal(Painter& painter, Rect r, State) {
  float radius = r.width / 2;
  Vector2 center{radius, radius};
  painter.Shadow(Lowered(r, 10), radius, 20, kShadow.WithAlpha(0.5f));
  painter.Disc(center + Vector2{0, 5}, radius, kBrassDeepest, kBrassDeepest);
  painter.Disc(center, radius, kBrass, kBrassDark);
  // Smaller by 13, so a brass rim of that width stays visible around it.
  painter.Disc(center, radius - 13, Rgb(0x2F757B), Rgb(0x103840));
  painter.Ring(center, radius - 13, 4, kBlack.WithAlpha(0.4f), kWhite.WithAlpha(0.3f));
}

// ---- buttons

namespace {
// What tells one button colour from another: lip is the side seen under the face, and shine the
// opacity of the light edge while the button is at rest.
struct ButtonTone {
  Color top, bottom, lip, shadow;
  float shine;
};
}  // namespace

static constexpr ButtonTone kGreenTone{kGreen, kGreenLow, Rgb(0x1A4E26), kShadow.WithAlpha(0.42f), 0.6f};
static constexpr ButtonTone kBrassTone{kBrass, kBrassLow, kBrassDark, kShadow.WithAlpha(0.42f), 0.6f};
static constexpr ButtonTone kFeltTone{Rgb(0x357C82), Rgb(0x235B62), Rgb(0x0C2C32), kShadow.WithAlpha(0.42f),
                                      0.3f};
static constexpr ButtonTone kPaperTone{Rgb(0xFFFBF0), Rgb(0xE9D8B0), kPaperLine, Rgb(0x7A5A22, 42), 0.6f};
static constexpr ButtonTone kRedTone{Rgb(0xEE7A62), Rgb(0xC23B36), Rgb(0x6E1C22), kShadow.WithAlpha(0.42f),
                                     0.6f};
static constexpr ButtonTone kDisabledTone{Rgb(0x8FA7A5), Rgb(0x738C8B), Rgb(0x4C6365),
                                          kShadow.WithAlpha(0.42f), 0.6f};

static void DrawButton(Painter& painter, Rect r, State state, ButtonTone tone) {
  // tone is a copy, so this swap leaves the shared constants alone. Every button colour looks the
  // same once disabled.
  if (state.look == State::Disabled) tone = kDisabledTone;
  float down = state.pressed, lip = ButtonLip(r.height), radius = r.height * 0.3f;
  // The shadow shrinks in one step: each of its sizes takes room in the atlas.
  painter.Shadow(Lowered(r, 10 - 6 * down), radius, down > 0.5f ? 12 : 22, tone.shadow);
  painter.Box({0, lip, r.width, r.height - lip}, radius, tone.lip);
  // Fully pressed, the face sinks by lip - 2, so 2 of the side stay visible: a height of 136 gives
  // a lip of 9.52 and a drop of 7.52.
  Rect face{0, down * (lip - 2), r.width, r.height - lip};
  painter.Box(face, radius, Mix(tone.top, tone.bottom, 0.65f * down),
              Mix(tone.bottom, tone.lip, 0.12f * down));
  // The light edge fades out as the dark one below fades in; at half a press with a shine of 0.6
  // they stand at 0.3 and 0.375.
  if (down < 1)
    painter.Outline(Inset(face, 2), radius - 2, 3, kWhite.WithAlpha(tone.shine * (1 - down)),
                    kWhite.WithAlpha(0));
  if (down > 0) painter.Outline(face, radius, 4, tone.lip.WithAlpha(0.75f * down), tone.lip.WithAlpha(0));
}

float ButtonLip(float height) {
  // 7% of the height, kept within 6 and 12: 92 gives 6.44, 60 gives 6 and 200 gives 12.
  return std::clamp(height * 0.07f, 6.f, 12.f);
}

void GreenButton(Painter& painter, Rect r, State state) {
  DrawButton(painter, r, state, kGreenTone);
}
void BrassButton(Painter& painter, Rect r, State state) {
  DrawButton(painter, r, state, kBrassTone);
}
void FeltButton(Painter& painter, Rect r, State state) {
  DrawButton(painter, r, state, kFeltTone);
}
void PaperButton(Painter& painter, Rect r, State state) {
  DrawButton(painter, r, state, kPaperTone);
}
void RedButton(Painter& painter, Rect r, State state) {
  DrawButton(painter, r, state, kRedTone);
}

void RoundButton(Painter& painter, Rect r, State state) {
  float radius = r.width / 2;
  Vector2 center{radius, radius};
  painter.Shadow(Lowered(r, 8), radius, 18, kShadow.WithAlpha(0.5f));
  // The side lies 2 beyond the deepest press, so a rim of it still shows when the face has moved
  // down by the full kRoundDepth.
  painter.Disc(center + Vector2{0, kRoundDepth + 2}, radius, Rgb(0x0A2429), Rgb(0x0A2429));
  center.y += kRoundDepth * state.pressed;
  painter.Disc(center, radius, Rgb(0x2F747A), Rgb(0x174850));
  painter.Ring(center, radius, 3, kWhite.WithAlpha(0.38f), kWhite.WithAlpha(0.02f));
}

}  // namespace look
