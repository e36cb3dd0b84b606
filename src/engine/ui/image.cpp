#include "engine/ui/image.hpp"

#include "engine/render/painter.hpp"
#include "engine/render/texture.hpp"

namespace engine {

Image::~Image() = default;

void Image::OnDraw(Painter& painter, Rect own) {
  GreyLook look(painter, _grey, _opacity);
  Clip clip = painter.clip;
  if (_amount < 1) painter.ClipTo({own.x, own.y, own.width * _amount, own.height});
  if (_sprite)
    painter.Picture(*_sprite, own, _color);
  else
    painter.Fill(own, _color, _color, _color, _color);
  painter.clip = clip;
}

}  // namespace engine
