#include "shop/prize_parts.hpp"

#include <cmath>

#include "engine/ui/canvas_group.hpp"
#include "skin/blocks/gauge.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/strokes.hpp"
#include "ui/animation/tween.hpp"

namespace zolvek::ui::loot {

using namespace palette;

engine::Text* MakePrizeHeadline(engine::Parent parent, const engine::Place& place) {
  engine::Text* text = skin::Label(parent, place, {engine::Font::Black, 80, kBrass}, {}, skin::Align::Center);
  text->SetLowColor(kBrassLow);
  text->SetShadow(kShadow.WithAlpha(0.7f), 5);
  return text;
}

engine::Text* MakePrizeAmount(engine::Parent parent, const engine::Place& place) {
  engine::Text* text =
      skin::Label(parent, place, {engine::Font::Black, 104, kIvory}, {}, skin::Align::Center);
  text->Owner()->SetName("amount");
  text->SetLowColor(kBrass);
  text->SetEdge(kBrassDeepest, 6);
  return text;
}

// ---- fragments

void FragmentsHeld::Build(int32_t held, int32_t won, int32_t needed) {
  StopRoutines();
  _held = held;
  _won = won;
  _needed = needed;
  Show(held);
  Owner()->SetActive(true);
}

void FragmentsHeld::CountUpIn(float seconds) {
  StartRoutine(CountUp(seconds));
}

engine::Routine FragmentsHeld::CountUp(float delay) {
  co_await engine::Seconds(delay);
  engine::Routine counting = Tween(0.5f, [this](double done) { Show(_held + _won * done); });
  co_await counting;
}

void FragmentsHeld::Show(double held) {
  _text->SetText(std::to_string(std::llround(held)) + "/" + std::to_string(_needed));
  _gauge->SetFillAmount(_needed > 0 ? float(held / _needed) : 1);
  _gauge->SetTone(held >= _needed ? skin::Gauge::Tone::Green : skin::Gauge::Tone::Sky);
}

FragmentsHeld* MakeFragmentsHeld(engine::Parent parent, const engine::Place& place) {
  auto* held = engine::Make<FragmentsHeld>(parent, place, "fragments");
  held->_gauge = engine::Add<skin::Gauge>(held);
  held->_text = skin::Label(held, {}, type::Name, {}, skin::Align::Center);
  held->_text->SetShadow(kShadow.WithAlpha(0.6f), 2);
  return held;
}

// ---- buttons

void Arrival::Come(float delay, bool slides) {
  StopRoutines();
  _group->SetAlpha(0);
  StartRoutine(Move(delay, true, slides));
}

void Arrival::Go(bool slides) {
  StopRoutines();
  StartRoutine(Move(0, false, slides));
}

engine::Routine Arrival::Move(float delay, bool comes, bool slides) {
  constexpr float kSeconds = 0.22f, kWay = 90;
  _group->SetTakesTaps(false);
  if (delay > 0) co_await engine::Seconds(delay);
  engine::Routine moving = Tween(kSeconds, [=, this](float done) {
    float there = comes ? strokes::Slowing(done) : 1 - done;
    _group->SetAlpha(there);
    Owner()->SetAnchoredPosition({0, slides ? -kWay * (1 - there) : 0});
  });
  co_await moving;
  _group->SetTakesTaps(comes);
}

Arrival* MakeArrival(engine::Parent parent) {
  auto* arrival = engine::Make<Arrival>(parent);
  arrival->_group = engine::Add<engine::CanvasGroup>(arrival);
  return arrival;
}

}  // namespace zolvek::ui::loot
