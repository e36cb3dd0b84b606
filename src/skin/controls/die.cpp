/*
 * Draws a die and animates its lift: SetMark starts the glide, OnDraw turns its progress into a
 * height.
 */
#include "skin/controls/die.hpp"

#include <algorithm>

#include "skin/controls/glide.hpp"

namespace skin {

void Die::SetMark(dice::Mark mark) {
  Change(_mark, mark);
  // Glides only once the die has been seen; before that it takes its place at once.
  _lift->To(mark == dice::Mark::Kept, _seen && IsRunning());
}

void Die::OnDraw(engine::Painter& painter, engine::Rect own) {
  constexpr float kLift = 0.08f;  // of its size; the drawing of a kept die has it already
  GreyLook look(painter, _grey, _opacity, _color);
  float size = std::min(own.width, own.height), part = _lift->Part();
  // At part 0 this is -1, which cancels the lift in the drawing; at 0.5 it is 0.5, and at 1 it is
  // 0. In between the die overshoots and settles.
  float up = _mark == dice::Mark::Kept ? (part - 1) + 4 * part * (1 - part) : part;
  dice::Draw(painter, own.Center() - engine::Vector2{0, up * kLift * size}, size, _face, _mark);
}

Die* MakeDie(engine::Parent parent, const engine::Place& place) {
  auto* die = engine::Make<Die>(parent, place, "die");
  die->_lift = engine::Add<Glide>(die);
  return die;
}

}  // namespace skin
