/*
 * Draws an on/off switch and keeps its state. SetOn stores the state, sends the Glide to it and
 * moves the word at once, while OnDraw reads the Glide's part to place and tint the knob. A tap
 * changes nothing by itself: the caller has to listen to the button and call SetOn.
 */
#include "skin/controls/switch.hpp"

#include "skin/controls/glide.hpp"
#include "skin/palette.hpp"

namespace skin {

using namespace palette;

static constexpr float kSwitchWidth = 190, kSwitchHeight = 76;

void SwitchFace::SetOn(bool on) {
  _on = on;
  _knob->To(on, _seen && IsRunning());
  _word->SetColor(on ? kInkOnBrass : kMist);
  // The word takes the side the knob leaves free: x is 16 when on and 76 when off, with a width of
  // 98 either way.
  engine::SetPlace(_word->Owner(), {on ? 16 : kSwitchHeight, 0, kSwitchWidth - kSwitchHeight - 16, 0});
}

void SwitchFace::OnDraw(engine::Painter& painter, engine::Rect own) {
  GreyLook look(painter, _grey, _opacity, _color);
  float part = _knob->Part(), radius = own.height / 2, knob = radius - 7;
  look::Well(painter, own, engine::State::Up);
  painter.Box(own, radius, kBrassLow.Faded(part), kBrass.Faded(part));
  // Eases the linear part at both ends. At 190 x 76 the centre goes from 38 to 152, and a part of
  // 0.5 puts it at 95.
  engine::Vector2 center{radius + (own.width - own.height) * part * part * (3 - 2 * part), radius};
  painter.Shadow({center.x - knob, center.y - knob + 4, 2 * knob, 2 * knob}, knob, 8,
                 kShadow.WithAlpha(0.6f));
  painter.Disc(center, knob, Mix(kMist, kIcon, part), Mix(Rgb(0x6FA39D), kIconLow, part));
}

Switch MakeSwitch(Parent parent, const Place& place) {
  auto* face =
      engine::Make<SwitchFace>(parent, {place.x, place.y, kSwitchWidth, kSwitchHeight, place.keep}, "switch");
  face->_knob = engine::Add<Glide>(face);
  face->_word = Label(face, {}, {engine::Font::Black, 30}, {}, Align::Center);
  // SetOn uses both _knob and _word, so they are set first.
  face->SetOn(false);
  return {engine::Add<engine::Button>(face), face, face->_word};
}

}  // namespace skin
