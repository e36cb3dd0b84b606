/*
 * Finds the rectangle around a subject and paints the screen dark except for it. BoundsOf works in
 * the world, where y grows upwards; OnDraw turns the place it was given into its own coordinates,
 * where y grows downwards from the top left.
 */
#include "tutorial/guide/spotlight.hpp"

#include <algorithm>

#include "engine/object/scene_object.hpp"
#include "engine/render/painter.hpp"
#include "skin/palette.hpp"
#include "skin/rects.hpp"

namespace zolvek::ui::popup {

using engine::Rect;

// Works on edges, not sizes: from 10 with width 20 and from 50 with width 10 gives from 10 with
// width 50.
static Rect Spanning(Rect a, Rect b) {
  float left = std::min(a.x, b.x), bottom = std::min(a.y, b.y);
  return {left, bottom, std::max(a.Right(), b.Right()) - left, std::max(a.Top(), b.Top()) - bottom};
}

// Empty if there is no object or none is shown, which callers take as having no subject.
std::optional<Rect> BoundsOf(const Subject& subject) {
  std::optional<Rect> all;
  for (auto& object : subject) {
    if (!object || !object->IsActiveInTree()) continue;
    auto corners = object->WorldCorners();
    engine::Vector3 low = corners.bottomLeft, high = corners.topRight;
    Rect one{low.x, low.y, high.x - low.x, high.y - low.y};
    all = all ? Spanning(*all, one) : one;
  }
  return all;
}

void Spotlight::OnDraw(engine::Painter& painter, Rect own) {
  constexpr float kRadius = 36;
  auto dim = [&](Rect part) { painter.Fill(part, _color, _color, _color, _color); };
  if (!_place) {
    dim(own);
    return painter.Glow(own.Center(), own.width, engine::Rgb(0x49A39F, 55));
  }

  // With the top at 1920, a place from 600 to 800 starts at 1920 - 800 = 1120, and at 1104 with
  // the margin.
  engine::Vector3 origin = Owner()->WorldCorners().topLeft;
  Rect lit =
      skin::Inset({_place->x - origin.x, origin.y - _place->Top(), _place->width, _place->height}, -kMargin);
  float below = lit.y + lit.height;
  // The four strips meet without overlapping, since a translucent colour would be darker where it
  // is laid twice.
  dim({0, 0, own.width, lit.y});
  dim({0, lit.y, lit.x, lit.height});
  dim({lit.Right(), lit.y, own.width - lit.Right(), lit.height});
  dim({0, below, own.width, own.height - below});

  engine::Clip whole = painter.clip;
  painter.ClipTo(lit);  // leaves only the corners of this frame
  // The frame's inner edge runs along the lit sides and has a radius of 72 - 36 = 36, so inside
  // the clip it darkens just the corners and rounds the light.
  painter.Outline(skin::Inset(lit, -kRadius), 2 * kRadius, kRadius, _color, _color);
  // The brass line reaches 2 beyond the light and would be cut off by the narrow clip.
  painter.clip = whole;
  painter.Outline(skin::Inset(lit, -2), kRadius + 2, 4, palette::kBrass, palette::kBrassLow);
}

}  // namespace zolvek::ui::popup
