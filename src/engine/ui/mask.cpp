#include "engine/ui/mask.hpp"

#include "engine/render/painter.hpp"

namespace engine {

Mask::~Mask() = default;

void Mask::OnDraw(Painter& painter, Rect own) {
  painter.ClipTo({-_margin.x, -_margin.y, own.width + 2 * _margin.x, own.height + 2 * _margin.y});
}

}  // namespace engine
