/*
 * Paints a landscape strip from back to front: sky, sun with rays, two ridges with firs between
 * them, and a shade for words if wanted. Show chooses the colours by mood and the hills by number.
 * The round corners come from the boxes for sky, ground and shade, while sun and hills are clipped
 * above the lower corners.
 */
#include "skin/tiles/panorama.hpp"

#include "skin/palette.hpp"
#include "skin/scenery.hpp"

namespace skin {

using engine::Painter;
using engine::Rect;
using engine::Vector2;
using namespace palette;

static constexpr float kPanoramaCorner = 24;

void Panorama::Show(int mood, int number) {
  Change(_mood, mood);
  Change(_number, number);
}

static void DrawSun(Painter& painter, Rect r, const scenery::Mood& mood, Vector2 center) {
  // Kept and put back at the end, or what is painted afterwards would be cut off too.
  const engine::Clip clip = painter.clip;
  painter.ClipTo({0, 0, r.width, r.height - kPanoramaCorner});
  const Color sun = Rgb(mood.sun);
  // At most 56, which is reached at a height of about 431; a strip 300 high has a sun of 39.
  const float radius = std::min(r.height * 0.13f, 56.f);
  // Glow and rays reach just to the right edge, since the clip does not stop them at the upper
  // right corner's curve.
  painter.Glow(center, {r.width - center.x, r.height * 0.8f}, Rgb(mood.horizon, 70));
  scenery::DrawRays(painter, center, radius * 1.2f, r.width - center.x, 14, 0.3f, sun.WithAlpha(0.2f));
  painter.Disc(center, radius, sun, Rgb(mood.horizon));
  painter.clip = clip;
}

// They end above the lower corners, which the ground rounds.
static void DrawHills(Painter& painter, Rect r, const scenery::Mood& mood, int number) {
  const Color far = Rgb(mood.farHill), near = Rgb(mood.nearHill), woods = Mix(far, near, 0.6f);
  const float foot = r.height - kPanoramaCorner;
  // The two ridges get different numbers, and as 31 is no multiple of 5, no front ridge shares one
  // with any back ridge.
  const scenery::Ridge back{foot * 0.7f, foot * 0.34f, 420, number * 5, Mix(far, Rgb(mood.middle), 0.4f),
                            far};
  const scenery::Ridge front{foot * 0.89f, foot * 0.12f, 340, number * 5 + 31, woods, near};
  // Twice the corner high, so that its lower half rounds the strip's foot. It comes before the
  // clip, which would cut that half off.
  painter.Box({0, foot - kPanoramaCorner, r.width, 2 * kPanoramaCorner}, kPanoramaCorner, near);
  const engine::Clip clip = painter.clip;
  painter.ClipTo({0, 0, r.width, foot});
  scenery::DrawRidge(painter, r.width, back, foot);
  // Between the ridges, so that the front one covers the firs where it rises before them.
  scenery::DrawFirs(painter, r.width, front, foot * 0.2f, foot * 0.11f + 8, woods);
  scenery::DrawRidge(painter, r.width, front, foot);
  painter.clip = clip;
}

void Panorama::OnDraw(Painter& painter, Rect own) {
  GreyLook look(painter, _grey, _opacity, _color);
  const scenery::Mood& mood = scenery::MoodOf(_mood);
  painter.Box(own, kPanoramaCorner, Rgb(mood.top), Mix(Rgb(mood.middle), Rgb(mood.horizon), 0.4f));
  DrawSun(painter, own, mood, {own.width * 0.76f, own.height * 0.5f});
  DrawHills(painter, own, mood, _number);
  if (!_shaded) return;
  const Color shade = Rgb(mood.nearHill, 72), clear = Rgb(mood.nearHill, 10);
  painter.Box(own, kPanoramaCorner, {shade, clear, shade, clear});
}

}  // namespace skin
