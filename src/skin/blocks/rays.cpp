/*
 * Draws light as a glow and a ring of rays, and gives one variant a component that turns it. The
 * recipes work out their radii from the width of the rectangle alone.
 */
#include "skin/blocks/rays.hpp"

#include <cmath>

#include "engine/routine/clock.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"

namespace skin {

using engine::Painter;
using engine::Rect;
using engine::Rgb;

void SlowTurn::OnUpdate() {
  constexpr float kDegreesPerSecond = 3;
  // A full turn takes 120 seconds; the remainder keeps the angle small, so that it doesn't lose
  // precision as time adds up.
  _degrees = std::fmod(_degrees + float(engine::Now().realDelta) * kDegreesPerSecond, 360.f);
  Owner()->SetLocalAngles({0, 0, -_degrees});
}

// The colours are template arguments, since a recipe receives only the painter, the rectangle and
// the state.
template <uint32_t glow, uint32_t rays, int strength>
static void DrawPrizeRays(Painter& painter, Rect r, engine::State) {
  float radius = r.width / 2;
  painter.Glow(r.Center(), radius, Rgb(glow, 60));
  scenery::DrawRays(painter, r.Center(), radius * 0.17f, radius, 18, 0.2f, Rgb(rays, strength));
}

// The rectangle is the medal's, and the light goes far beyond it: for a medal 200 wide, rays run
// from 100 to 450 from the centre.
static void DrawSkyRays(Painter& painter, Rect r, engine::State) {
  float medal = r.width / 2;
  scenery::DrawRays(painter, r.Center(), medal, medal * 4.5f, 18, 0.25f, Rgb(0xFFF1CB, 13));
  painter.Glow(r.Center(), medal * 3.2f, Rgb(0xFFE9B8, 60));
  painter.Disc(r.Center(), medal * 1.43f, Rgb(0xFFEEC9, 34), Rgb(0xFFEEC9, 34));
}

static Shape* MakeLight(Parent parent, const Place& place, engine::Recipe recipe) {
  Shape* light = Surface(parent, place, recipe);
  light->SetTakesTaps(false);
  return light;
}

Shape* MakeRays(Parent parent, const Place& place) {
  return MakeLight(parent, place, DrawPrizeRays<0xFFE3A6, 0xFFEFC4, 30>);
}

Shape* MakeRaysOnPaper(Parent parent, const Place& place) {
  return MakeLight(parent, place, DrawPrizeRays<0xFFD873, 0xDDAE58, 60>);
}

Shape* MakeTurningRays(Parent parent, const Place& place) {
  Shape* light = MakeLight(parent, place, DrawSkyRays);
  engine::Add<SlowTurn>(light);
  return light;
}

}  // namespace skin
