#pragma once
#include "engine/ui/graphic.hpp"

namespace engine {

enum class State : uint8_t {
  Up,
  Pressed,
  Disabled,
  Selected,  // a toggle that is on, a field that is being edited
};

// Draws one look: a panel, a row, the face of a button.
using Recipe = void (*)(Painter&, Rect, State);

// Of its colour only the opacity counts.
class Shape : public Graphic {
 public:
  ~Shape() override;
  Recipe GetRecipe() const { return _recipe; }
  void SetRecipe(Recipe recipe) { Change(_recipe, recipe); }
  State GetState() const { return _state; }
  void SetState(State state) { Change(_state, state); }

  void OnDraw(Painter& painter, Rect own) override;

 private:
  Recipe _recipe = nullptr;
  State _state = State::Up;
};

}  // namespace engine
