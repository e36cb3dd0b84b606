#pragma once
#include "engine/ui/build.hpp"
#include "engine/ui/image.hpp"

namespace skin {

// A picture cut to a disc; one that is not square loses its sides or its foot. Without a sprite it shows
// nothing.
class RoundImage final : public engine::Image {
 public:
  float _cutAbove = 0;  // set in the scene: the part of what a tall picture loses that it loses at the top

  RoundImage() { _takesTaps = false; }
  void OnDraw(engine::Painter& painter, engine::Rect own) override;
};

}  // namespace skin
