#pragma once
#include "engine/object/component.hpp"

namespace engine {

// What is under a point, topmost first: a graphic that takes taps, inside all masks above it.
SceneObject* FindTapped(Vector2 position);
bool IsWithin(const SceneObject* object, const SceneObject* ancestor);  // or the same

// One finger, or the mouse. Positions are canvas units, Y up. A press goes to the nearest object, from the
// tapped one upward, that handles it. A finger that moves far enough drags, and then it is no click.
class Pointer {
 public:
  void Press(Vector2 position);
  void Move(Vector2 position);
  void Release(Vector2 position);
  void Cancel();  // the system took the finger away: no click
  void Scroll(Vector2 position, Vector2 steps);

 private:
  void EndPress(Vector2 position);

  Ref<Component> _pressed, _draggable;
  Vector2 _start, _last;
  bool _down = false, _dragging = false;
};

}  // namespace engine
