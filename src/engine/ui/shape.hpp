#pragma once
#include "engine/ui/graphic.hpp"

namespace engine {

// How a control stands.
struct State {
  enum Look : uint8_t {
    Up,
    Disabled,
    Selected,  // a toggle that is on, a field that is being edited
  };
  Look look;
  float pressed;  // 0 to 1: it goes down and comes up in a few frames
  State(Look look, float pressed = 0) : look(look), pressed(pressed) {}
  bool operator==(const State&) const = default;
};

// Draws one look: a panel, a row, the face of a button.
using Recipe = void (*)(Painter&, Rect, State);

// Its colour tints what the recipe draws: white leaves it as it is.
class Shape : public Graphic {
 public:
  ~Shape() override;
  void SetRecipe(Recipe recipe) { Change(_recipe, recipe); }
  State GetState() const { return _state; }
  void SetState(State state) { Change(_state, state); }

  void OnDraw(Painter& painter, Rect own) override;

 private:
  Recipe _recipe = nullptr;
  State _state = State::Up;
};

}  // namespace engine
