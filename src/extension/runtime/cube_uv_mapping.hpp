#pragma once
#include "engine/object/component.hpp"

// Lays the six faces of a cube onto a texture of 3 x 2 cells; its upper third stays unused.
class CubeUvMapping : public engine::Component {
 public:
  void OnFirstFrame() override;
};
