#include "skin/blocks/gauge.hpp"

#include <algorithm>
#include <cmath>

#include "engine/base/number_text.hpp"
#include "engine/render/painter.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/palette.hpp"

namespace skin {

using engine::Painter;
using engine::Rect;
using engine::Vector2;
using namespace palette;

Gauge::Gauge() {
  _takesTaps = false;
  _amount = 0;
}

TimerRing::TimerRing() {
  _takesTaps = false;
  _color = kBrassLow;
}

Gauge::~Gauge() = default;
TimerRing::~TimerRing() = default;
Spinner::~Spinner() = default;

void Gauge::OnDraw(Painter& painter, Rect own) {
  static constexpr Color kTones[][2] = {
      {kSky, kSkyLow}, {kGreen, kGreenLow}, {kBrass, Rgb(0xC98F37)}, {kWhite, Rgb(0xA8A8A8)}};
  constexpr float kInset = 3;
  GreyLook look(painter, _grey, _opacity * _color.a);
  look::Well(painter, own, engine::State::Up);
  if (_amount <= 0) return;
  float height = own.height - 2 * kInset;
  Rect fill{kInset, kInset, std::max(height, (own.width - 2 * kInset) * _amount), height};
  Color tint = _color.WithAlpha(1);
  painter.Box(fill, height / 2, kTones[int(_tone)][0] * tint, kTones[int(_tone)][1] * tint);
  painter.Outline(fill, height / 2, 2, kWhite.WithAlpha(0.5f), kWhite.WithAlpha(0));
}

void TimerRing::OnDraw(Painter& painter, Rect own) {
  constexpr float kTrack = 14, kInset = 8;
  constexpr int kLastSeconds = 5;
  GreyLook look(painter, _grey, _opacity * _color.a);
  float radius = own.width / 2;
  Vector2 center{radius, radius};
  int seconds = engine::CutToInt(std::ceil(_amount * _fullTime - 0.001f));
  bool hurry = _fullTime > 0 && seconds <= kLastSeconds;
  painter.Shadow({0, 8, own.width, own.width}, radius, 20, kShadow.WithAlpha(0.5f));
  painter.Disc(center, radius, Rgb(0x1C5059), Rgb(0x0B282F));
  painter.Ring(center, radius - kInset, kTrack, Rgb(0x061A1F, 90), Rgb(0x061A1F, 90));
  if (_amount > 0)
    painter.Arc(center, radius - kInset, kTrack, 0, _amount * 360, hurry ? kCoral : _color.WithAlpha(1));
  if (_fullTime <= 0) return;
  auto text = engine::LayOutText(std::to_string(seconds), {engine::Font::Black, 66, kIvory}, {});
  engine::DrawText(painter, text, center - Vector2{text.width, text.height} * 0.5f, hurry ? kCoral : kIvory);
}

void Spinner::OnUpdate() {
  constexpr float kDegreesPerSecond = 300;
  Change(_degrees, std::fmod(_degrees + engine::Now().realDelta * kDegreesPerSecond, 360.f));
}

void Spinner::OnDraw(Painter& painter, Rect own) {
  GreyLook look(painter, _grey, _opacity * _color.a);
  float radius = own.width / 2, thickness = radius * 0.2f;
  Vector2 center{radius, radius};
  Color track = _onPaper ? Rgb(0xD2BB8C, 80) : Rgb(0x05161A, 50);
  painter.Ring(center, radius, thickness, track, track);
  painter.Arc(center, radius, thickness, _degrees, 270, _onPaper ? Rgb(0xC98F37, 15) : kBrassLow.Faded(0.05f),
              _onPaper ? kBrassDark : kBrass);
  painter.Icon(symbol::Star, center, radius * 0.8f, _onPaper ? Rgb(0xB97F30) : kBrass,
               _onPaper ? kBrassDark : kBrassLow);
}

CurrencyPill MakeCurrencyPill(Parent parent, const Place& place, char32_t currency) {
  constexpr float kHeight = 64;
  Shape* well = Surface(parent, {place.x, place.y, place.w, kHeight, place.keep}, look::Well);
  float size = currency == symbol::Coin ? 54 : 60;
  auto* icon = engine::Make<Icon>(well, {32 - size / 2, (kHeight - size) / 2, size, size});
  icon->SetSymbol(currency);
  icon->SetTakesTaps(false);
  Text* amount = Label(well, {64, 0, -24, 0}, type::Amount, {}, Align::Right);
  Text* countdown = Label(well, {0, kHeight + 4, -24, 40}, type::Countdown, {}, Align::Right);
  return {amount, countdown};
}

}  // namespace skin
