#pragma once
#include "engine/object/component.hpp"

namespace skin {

// How far a part of a control has come between off, 0, and on, 1. It costs nothing at rest, and what is set
// before it is first seen doesn't glide.
class Glide final : public engine::Component {
 public:
  Glide() { StartDisabled(); }
  void To(bool on, bool seen);
  float Part() const { return _part; }
  void OnUpdate() override;

 private:
  float _part = 0, _goal = 0;
};

}  // namespace skin
