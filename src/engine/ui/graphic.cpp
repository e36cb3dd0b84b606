#include "engine/ui/graphic.hpp"

#include "engine/render/painter.hpp"

namespace engine {

Graphic::~Graphic() = default;

Graphic::GreyLook::GreyLook(Painter& painter, bool grey, float opacity)
    : _painter(painter), _before(painter.grey), _alphaBefore(painter.alpha) {
  painter.grey = painter.grey || grey;
  painter.alpha *= opacity;
}
Graphic::GreyLook::~GreyLook() {
  _painter.grey = _before;
  _painter.alpha = _alphaBefore;
}

}  // namespace engine
