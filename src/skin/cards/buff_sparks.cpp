/*
 * Draws a moment of a buff's film: a glow, then waves for a shield or fourteen sparks for the
 * others. Nothing is kept between frames; each spark's path comes from its number and the time.
 */
#include "skin/cards/buff_sparks.hpp"

#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/sprites/strokes.hpp"

namespace sprites {

using namespace strokes;

static constexpr float kSparksSide = 300;

template <Buff buff>
static void DrawBuffSparks(engine::Painter& painter, float time) {
  constexpr int kSparks = 14;
  engine::Color color = BuffColor(buff);
  painter.Glow({}, {230, 290}, color.Faded(0.55f * Pulse(time, 0, 0.2f, 1)));
  if (buff == Buff::Shield) {
    // Each wave lasts 0.68, so the third ends just at 1.
    for (float begin : {0.f, 0.16f, 0.32f})
      if (float out = Slowing(Phase(time, begin, begin + 0.68f)); out > 0)
        Wave(painter, {}, 60 + 150 * out, 26, color.Faded(1 - out));
    return;
  }
  float down = buff == Buff::Malus ? 1 : -1;
  for (int i = 0; i < kSparks; ++i) {
    float begin = 0.4f * scenery::Chance(i), lit = Pulse(time, begin, begin + 0.15f, begin + 0.6f);
    // Chance is asked with different numbers for the beginning, the height and the size, so that
    // they don't follow one another.
    float along = -170 + 170 * scenery::Chance(i + 40) + 190 * Slowing(Phase(time, begin, begin + 0.6f));
    engine::Vector2 place{-130 + 260 * float(i) / (kSparks - 1), down * along};
    painter.Glow(place, 34, color.Faded(0.8f * lit));
    Twinkle(painter, place, (24 + 26 * scenery::Chance(i + 80)) * lit, i % 2 ? color : palette::kWhite);
  }
}

Frames BuffSparks(Buff buff) {
  // The order must follow the values of Buff, which index it.
  static constexpr Scene kScenes[] = {DrawBuffSparks<Buff::Bonus>, DrawBuffSparks<Buff::Malus>,
                                      DrawBuffSparks<Buff::Heal>, DrawBuffSparks<Buff::Shield>};
  return Film("buff sparks " + std::to_string(int(buff)), 0.8f, kSparksSide, kScenes[int(buff)]);
}

}  // namespace sprites
