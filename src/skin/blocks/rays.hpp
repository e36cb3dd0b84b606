#pragma once
#include "skin/blocks/label.hpp"

// Light from behind. Make it before what it shines around; it takes no taps.
namespace skin {

// Behind a prize, as wide as the place; they stand still. On paper they are brass.
Shape* MakeRays(Parent parent, const Place& place);
Shape* MakeRaysOnPaper(Parent parent, const Place& place);

// Turns its object while it is enabled.
class SlowTurn final : public engine::Component {
 public:
  void OnUpdate() override;

 private:
  float _degrees = 0;
};

// Around the home page's medal, which has this place: they reach over the whole sky and turn slowly.
Shape* MakeTurningRays(Parent parent, const Place& place);

}  // namespace skin
