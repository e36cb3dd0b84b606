#include "engine/ui/graphic.hpp"

#include <algorithm>

#include "engine/render/painter.hpp"

namespace engine {

Graphic::~Graphic() = default;

Graphic::GreyLook::GreyLook(Painter& painter, bool grey, float opacity, Color tint)
    : _painter(painter), _before(painter.grey), _alphaBefore(painter.alpha), _tintBefore(painter.tint) {
  painter.grey = painter.grey || grey;
  painter.alpha *= opacity;
  painter.tint = painter.tint * tint;
}
Graphic::GreyLook::~GreyLook() {
  _painter.grey = _before;
  _painter.alpha = _alphaBefore;
  _painter.tint = _tintBefore;
}

FilledGraphic::~FilledGraphic() = default;

void FilledGraphic::SetFillAmount(float amount) {
  Change(_amount, amount > 0 ? std::min(amount, 1.f) : 0);  // 0 / 0 counts as empty
}

}  // namespace engine
