#include "engine/ui/image.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/render/painter.hpp"
#include "engine/render/texture.hpp"

namespace engine {

Image::~Image() = default;

void Image::OnDraw(Painter& painter, Rect own) {
  GreyLook look(painter, _grey, _opacity);
  if (_fill == Fill::Whole || _amount >= 1)
    DrawWhole(painter, own);
  else if (_fill == Fill::Clockwise || _fill == Fill::CounterClockwise)
    DrawSector(painter, own);
  else
    DrawPart(painter, own);
}

void Image::DrawWhole(Painter& painter, Rect own) const {
  if (!_sprite)
    painter.Fill(own, _color, _color, _color, _color);
  else if (_sliced)
    painter.Sliced(*_sprite, own, _color);
  else
    painter.Picture(*_sprite, own, _color);
}

void Image::DrawPart(Painter& painter, Rect own) const {
  Rect part = own;
  if (_fill == Fill::FromLeft || _fill == Fill::FromRight) part.width *= _amount;
  if (_fill == Fill::FromTop || _fill == Fill::FromBottom) part.height *= _amount;
  if (_fill == Fill::FromRight) part.x = own.width - part.width;
  if (_fill == Fill::FromBottom) part.y = own.height - part.height;
  Clip clip = painter.clip;
  painter.ClipTo(part);
  DrawWhole(painter, own);
  painter.clip = clip;
}

// Where the hand of a clock meets the edge; 0 to 1 around it.
static Vector2 EdgeAt(float turn, Vector2 size) {
  float angle = turn * 2 * std::numbers::pi_v<float>;
  Vector2 hand{std::sin(angle), -std::cos(angle)};
  float toSide = size.x / 2 / std::max(std::fabs(hand.x), 1e-6f);
  float toTop = size.y / 2 / std::max(std::fabs(hand.y), 1e-6f);
  return size * 0.5f + hand * std::min(toSide, toTop);
}

// Triangles around the middle, from corner to corner.
void Image::DrawSector(Painter& painter, Rect own) const {
  if (_amount <= 0 || own.width <= 0 || own.height <= 0) return;
  if (_sprite && (!_sprite->texture || _sprite->texture->IsDestroyed())) return;
  float corner = std::atan2(own.width, own.height) / (2 * std::numbers::pi_v<float>);
  float turns[] = {0, corner, 0.5f - corner, 0.5f + corner, 1 - corner, 1};
  for (int i = 0; i < 5 && turns[i] < _amount; ++i) {
    Vector2 size = own.Size(), middle = size * 0.5f;
    Vector2 from = EdgeAt(turns[i], size), to = EdgeAt(std::min(turns[i + 1], _amount), size);
    if (_fill == Fill::CounterClockwise) {
      from.x = own.width - from.x;
      to.x = own.width - to.x;
    }
    Vector2 corners[4] = {middle, from, to, to}, uv[4];
    Color colors[4] = {_color, _color, _color, _color};
    for (int k = 0; k < 4; ++k) uv[k] = {corners[k].x / size.x, corners[k].y / size.y};
    if (_sprite)
      painter.Quad(_sprite->texture->Id(), corners, uv, colors);
    else
      painter.Free(corners, colors);
  }
}

}  // namespace engine
