#include "engine/ui/graphic.hpp"

#include "engine/render/painter.hpp"

namespace engine {

Graphic::~Graphic() = default;

Graphic::GreyLook::GreyLook(Painter& painter, bool grey) : _painter(painter), _before(painter.grey) {
  painter.grey = painter.grey || grey;
}
Graphic::GreyLook::~GreyLook() {
  _painter.grey = _before;
}

}  // namespace engine
