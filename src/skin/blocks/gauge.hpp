#pragma once
#include <string>

#include "skin/blocks/label.hpp"
#include "skin/symbols.hpp"

namespace skin {

// A well that fills from the left. Its colour tints the filling.
class Gauge : public engine::FilledGraphic {
 public:
  enum class Tone { Sky, Green, Brass, White };  // experience, health, anything else, to be tinted
  Gauge();
  ~Gauge() override;
  void SetTone(Tone tone) { Change(_tone, tone); }
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  Tone _tone = Tone::Sky;
};

// The time left: an arc in its colour, brass at first, around the seconds. The last five are coral.
class TimerRing : public engine::FilledGraphic {
 public:
  TimerRing();
  ~TimerRing() override;
  void SetFullTime(float seconds) { Change(_fullTime, seconds); }  // of the whole ring; 0 shows no number
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  float _fullTime = 0;
};

// Turns while something is awaited.
class Spinner : public engine::Graphic {
 public:
  Spinner() { _takesTaps = false; }
  ~Spinner() override;
  void SetOnPaper(bool onPaper) { Change(_onPaper, onPaper); }
  void OnUpdate() override;
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  bool _onPaper = false;
  float _degrees = 0;
};

// A currency and its amount in a well, with room for a countdown below.
struct CurrencyPill {
  Text *amount, *countdown;
};
CurrencyPill MakeCurrencyPill(Parent parent, const Place& place, char32_t currency);

}  // namespace skin
