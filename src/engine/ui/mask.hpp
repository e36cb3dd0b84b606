#pragma once
#include "engine/object/component.hpp"

namespace engine {

// Cuts what is drawn below an object to its rectangle; outside of it nothing there can be tapped.
class Mask : public Component {
 public:
  ~Mask() override;
  // ---- set by the scene
  Vector2 _margin;  // room for shadows beyond the edges

  void OnDraw(Painter& painter, Rect own) override;
};

}  // namespace engine
