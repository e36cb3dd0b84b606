#pragma once
#include "engine/object/engine.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/pointer.hpp"

// A finger on the screen of a running engine; places count from the top left, Y down, as scenes do.
class Finger {
 public:
  void Press(float x, float y, bool isSecondTap = false) { _pointer.Press(At(x, y), isSecondTap); }
  void Move(float x, float y) { _pointer.Move(At(x, y)); }
  void Release(float x, float y) { _pointer.Release(At(x, y)); }
  void Tap(float x, float y) {
    Press(x, y);
    Release(x, y);
  }
  void Scroll(float x, float y, engine::Vector2 steps) { _pointer.Scroll(At(x, y), steps); }

  static engine::Vector2 At(float x, float y) { return {x, engine::Engine::Current().CanvasSize().y - y}; }

 private:
  engine::Pointer _pointer;
};

// Where an object is on the screen, counted as places are.
inline engine::Rect PlaceOf(const engine::SceneObject* object) {
  auto corners = object->WorldCorners();
  float top = engine::Engine::Current().CanvasSize().y - corners.topLeft.y;
  return {corners.topLeft.x, top, corners.bottomRight.x - corners.topLeft.x,
          corners.topLeft.y - corners.bottomRight.y};
}
