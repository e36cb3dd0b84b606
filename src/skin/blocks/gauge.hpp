#pragma once
#include <string>

#include "skin/blocks/label.hpp"
#include "skin/symbols.hpp"

namespace skin {

// A well that fills from the left.
class Gauge : public engine::Graphic {
 public:
  enum class Tone { Sky, Green, Brass };  // experience, health, anything else
  Gauge() { _takesTaps = false; }
  ~Gauge() override;
  void SetTone(Tone tone) { Change(_tone, tone); }
  void SetAmount(float amount) { Change(_amount, amount); }  // 0 to 1
  float Amount() const { return _amount; }
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  Tone _tone = Tone::Sky;
  float _amount = 0;
};

// The time left: a brass arc around the seconds, coral in the last five.
class TimerRing : public engine::Graphic {
 public:
  TimerRing() { _takesTaps = false; }
  ~TimerRing() override;
  void Show(float part, int seconds);
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  float _part = 1;
  int _seconds = 0;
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
