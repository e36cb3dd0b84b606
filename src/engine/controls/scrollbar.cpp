#include "engine/controls/scrollbar.hpp"

#include <algorithm>

#include "engine/object/scene_object.hpp"

namespace engine {

Scrollbar::~Scrollbar() = default;

void Scrollbar::SetHandleSize(float part) {
  _handleSize = std::clamp(part, 0.f, 1.f);
  Show();
}

void Scrollbar::Show() {
  float from = Part() * (1 - _handleSize);
  if (_handle) Span(_handle.get(), from, from + _handleSize);
}

}  // namespace engine
