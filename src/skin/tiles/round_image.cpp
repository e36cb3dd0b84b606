/*
 * Cuts a picture to a disc by drawing it as 48 slices around the centre, each with a thin outer
 * piece that fades out for a smooth edge. The largest square of the texture is shown, so nothing
 * is stretched.
 */
#include "skin/tiles/round_image.hpp"

#include <algorithm>

#include "engine/render/texture.hpp"
#include "skin/sprites/strokes.hpp"

namespace skin {

void RoundImage::OnDraw(engine::Painter& painter, engine::Rect own) {
  using engine::Vector2;
  constexpr float kStep = 7.5f;  // degrees
  if (!GetSprite()) return;
  const engine::Texture* texture = GetSprite()->texture.get();
  if (!texture) return Image::OnDraw(painter, own);
  float radius = std::min(own.width, own.height) / 2, soft = 1 / painter.PixelsPerUnit();
  if (texture->IsDestroyed() || radius <= soft) return;

  GreyLook look(painter, _grey, _opacity);
  float side = float(std::min(texture->Width(), texture->Height()));
  // The part of each side that is seen: 200 by 300 gives 1 and 0.67. With _cutAbove at 0 the upper
  // two thirds remain, at 1 the lower.
  Vector2 shown{side / float(texture->Width()), side / float(texture->Height())};
  auto piece = [&](Vector2 a, Vector2 b, float inner, float outer, engine::Color rim) {
    Vector2 corners[] = {a * inner, a * outer, b * outer, b * inner}, uv[4];
    for (int i = 0; i < 4; ++i) {
      uv[i] = Vector2{0.5f, shown.y / 2 + (1 - shown.y) * _cutAbove} + corners[i] * shown / (2 * radius);
      corners[i] = corners[i] + own.Center();
    }
    engine::Color colors[] = {_color, rim, rim, _color};
    painter.Quad(texture->Id(), corners, uv, colors);
  };
  for (float degrees = 0; degrees < 360; degrees += kStep) {
    Vector2 a = strokes::Toward(degrees), b = strokes::Toward(degrees + kStep);
    // With an inner radius of 0 two corners meet in the centre, so this piece is a triangle.
    piece(a, b, 0, radius - soft, _color);
    piece(a, b, radius - soft, radius, _color.Faded(0));
  }
}

}  // namespace skin
