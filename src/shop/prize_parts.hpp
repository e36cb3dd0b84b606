#pragma once
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"

// What the loot popup and the reveal put around a prize.
namespace zolvek::ui::loot {

engine::Text* MakePrizeHeadline(engine::Parent parent, const engine::Place& place);
engine::Text* MakePrizeAmount(engine::Parent parent, const engine::Place& place);

// "120/200" on a gauge, which counts up to what the player has with this prize.
class FragmentsHeld : public engine::Component {
 public:
  // set in the template
  engine::Ref<skin::Gauge> _gauge;
  engine::Ref<engine::Text> _text;

  void Build(int32_t held, int32_t won, int32_t needed);
  void CountUpIn(float seconds);

 private:
  engine::Routine CountUp(float delay);
  void Show(double held);

  int32_t _held = 0, _won = 0, _needed = 0;
};
FragmentsHeld* MakeFragmentsHeld(engine::Parent parent, const engine::Place& place);

// Buttons that come after their prize. They take taps only while they are there, so a second tap never
// answers what comes next.
class Arrival : public engine::Component {
 public:
  engine::Ref<engine::CanvasGroup> _group;  // set in the template

  void Come(float delay, bool slides = true);
  void Go(bool slides = true);

 private:
  engine::Routine Move(float delay, bool comes, bool slides);
};
Arrival* MakeArrival(engine::Parent parent);

}  // namespace zolvek::ui::loot
