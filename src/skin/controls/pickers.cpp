/*
 * Builds a slider, a stepper and page dots from engine controls and drawn surfaces. The makers
 * keep the x, y and width of the caller's place, but OfHeight replaces its height. For the slider,
 * the track, fill and knob are separate surfaces, and the last two are handed to engine::Slider as
 * its fill and handle. The stepper does nothing on its own: the caller connects the arrows and
 * sets the value.
 */
#include "skin/controls/pickers.hpp"

#include "engine/layout/layout_group.hpp"
#include "skin/blocks/icon.hpp"

namespace skin {

using engine::Painter;
using engine::Rect;
using engine::State;
using namespace palette;

static Place OfHeight(Place place, float height) {
  place.h = height;
  return place;
}

// ---- slider

static constexpr float kKnob = 60, kTrackHeight = 24;

// Both reach a little beyond the knob's way.
static Rect Track(Rect r) {
  return {-kTrackHeight / 2, (r.height - kTrackHeight) / 2, r.width + kTrackHeight, kTrackHeight};
}

static void DrawSliderTrack(Painter& painter, Rect r, State state) {
  look::Well(painter, Track(r), state);
}

static void DrawSliderFill(Painter& painter, Rect r, State) {
  Rect track = Track(r);
  // Inset by 3, the fill is 18 high with a radius of 9. Even with r.width at 0 the track rect is
  // 24 wide, which leaves a round dot of 18 under the knob.
  painter.Box({track.x + 3, track.y + 3, track.width - 6, track.height - 6}, kTrackHeight / 2 - 3, kBrass,
              Rgb(0xC98F37));
}

static void DrawSliderKnob(Painter& painter, Rect r, State) {
  engine::Vector2 center = r.Center();
  painter.Shadow({center.x - kKnob / 2, center.y - kKnob / 2 + 6, kKnob, kKnob}, kKnob / 2, 12,
                 kShadow.WithAlpha(0.6f));
  painter.Disc(center + engine::Vector2{0, 3}, kKnob / 2, kPaperEdge, kPaperEdge);
  painter.Disc(center, kKnob / 2, kIcon, kIconLow);
  painter.Disc(center, 9, kBrassDark, kBrassLow);
}

engine::Slider* MakeSlider(Parent parent, const Place& place) {
  engine::SceneObject* whole = engine::Group(parent, OfHeight(place, kPickerHeight));
  // Half a knob is left free at both ends, so a knob centred on either end of the slider stays
  // within the given place.
  auto* slider = engine::Make<engine::Slider>(whole, {kKnob / 2, 0, -kKnob / 2, 0}, "slider");
  Surface(slider, {}, DrawSliderTrack);
  slider->_fill = Surface(slider, {}, DrawSliderFill)->Owner();
  slider->_handle = Surface(slider, {0, 0, kPickerHeight, 0}, DrawSliderKnob)->Owner();
  return slider;
}

// ---- stepper

Stepper MakeStepper(Parent parent, const Place& place) {
  constexpr float kArrow = 80, kInset = 8;
  Shape* well = Surface(parent, OfHeight(place, kPickerHeight), look::Well);
  auto arrow = [&](float x, engine::Keep keep, char32_t symbol, const char* name) {
    Button* button = MakeRoundButton(well, {x, 5, kArrow, kArrow, keep}, symbol).button;
    button->Owner()->SetName(name);
    return button;
  };
  // The right arrow's x is worked out from the well's width at this moment: 460 gives 460 - 8 - 80
  // = 372. The label starts at 96, 8 beyond the left arrow's edge at 88.
  return {arrow(kInset, engine::TopLeft, symbol::Previous, "previous"),
          arrow(well->Owner()->Size().x - kInset - kArrow, engine::Right, symbol::Next, "next"),
          Label(well, {kPickerHeight, 0, -kPickerHeight, 0}, type::Name, {}, Align::Center)};
}

// ---- page dots

static void DrawPageDot(Painter& painter, Rect r, State state) {
  if (state.look == State::Selected) return painter.Disc(r.Center(), 9, kBrass, Rgb(0xC98F37));
  painter.Disc(r.Center(), 7, Rgb(0x5E9A97, 80), Rgb(0x5E9A97, 80));
}

engine::ToggleGroup* MakePageDots(Parent parent, const Place& place) {
  auto* dots = engine::Make<engine::ToggleGroup>(parent, OfHeight(place, 36), "page dots");
  engine::Add<engine::HorizontalLayout>(dots)->SetAlignment({0.5f, 0.5f});
  return dots;
}

engine::Toggle* AddPageDot(engine::ToggleGroup* dots) {
  Shape* face = Surface(dots, {0, 0, 32, 36}, DrawPageDot);
  auto* dot = engine::Add<engine::Toggle>(face);
  dot->_face = face;
  dot->SetGroup(dots);
  return dot;
}

}  // namespace skin
