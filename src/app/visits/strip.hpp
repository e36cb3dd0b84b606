#pragma once
#include "engine/render/texture.hpp"

namespace zolvek::app {

// Frames of a motion, made small and set side by side, in rows of six.
class Strip {
 public:
  explicit Strip(int frames) : _frames(frames) {}
  void Add(const engine::Pixels& frame);
  const engine::Pixels& Picture() const { return _picture; }

 private:
  int _frames, _added = 0;
  engine::Pixels _picture;
};

}  // namespace zolvek::app
