#include "engine/ui/raw_image.hpp"

#include "engine/render/painter.hpp"
#include "engine/render/texture.hpp"

namespace engine {

RawImage::~RawImage() = default;

void RawImage::OnDraw(Painter& painter, Rect own) {
  if (!_texture) return;
  GreyLook look(painter, _grey, _opacity);
  Sprite whole;
  whole.texture = _texture;
  painter.Picture(whole, own, _color);
}

}  // namespace engine
