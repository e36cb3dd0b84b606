#include "engine/ui/canvas_group.hpp"

#include "engine/render/painter.hpp"

namespace engine {

CanvasGroup::~CanvasGroup() = default;

void CanvasGroup::OnBeginDraw(Painter& painter) {
  painter.alpha *= _alpha;
  painter.grey = painter.grey || _grey;
}

}  // namespace engine
