/*
 * Turns a drawing that depends on time into a row of pictures, sixty to the second, and draws two
 * such effects. Film makes the pictures through FromEmblem, so a frame is painted when its picture
 * is drawn, not when the film is made. Each picture sets up a Pose that scales the scene's own
 * units to the image, then calls the scene with its moment. The two scenes keep nothing between
 * frames: they work out their shapes anew from the time.
 */
#include "skin/sprites/frames.hpp"

#include <algorithm>

#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/sprites/strokes.hpp"

namespace sprites {

using namespace palette;
using namespace strokes;

// Frames count from 1, so that the last one falls exactly on time 1: 0.6 seconds make 36 frames,
// at 1/36, 2/36 and so on. Name, mirroring and number form the key the picture is kept under, so
// two films with one name would share the drawings of the first.
Frames Film(const std::string& name, float seconds, float side, Scene scene, bool mirrored) {
  constexpr float kFramesPerSecond = 60;
  int count = int(seconds * kFramesPerSecond);
  Frames frames{{}, seconds};
  for (int i = 1; i <= count; ++i)
    frames.pictures.push_back(FromEmblem(name + (mirrored ? " mirrored " : " ") + std::to_string(i),
                                         [=](Painter& painter, Vector2 center, float size) {
                                           float scale = size / side;
                                           Pose whole(painter, center, 0, {mirrored ? -scale : scale, scale});
                                           scene(painter, float(i) / float(count));
                                         }));
  return frames;
}

// ---- light

static constexpr Color kGold = Rgb(0xFFD873), kGlare = Rgb(0xFFFBEA);

static void DrawDieFlash(Painter& painter, float time) {
  constexpr engine::Rect kDie{-50, -50, 100, 100};
  float lit = Pulse(time, 0, 0.1f, 1), spread = Slowing(Phase(time, 0, 0.8f));
  painter.Shadow(kDie, 22, 26, kGold.Faded(0.35f * lit));
  painter.Box(kDie, 22, kGlare.Faded(0.7f * Pulse(time, 0, 0.06f, 0.3f)));
  painter.Outline({-54, -54, 108, 108}, 26, 6, kGlare.Faded(lit), kGold.Faded(lit));
  {
    // The echo grows from 1.05 to 1.65 times the die. The block ends the Pose before the twinkles,
    // which would otherwise grow and fade with it.
    float scale = 1.05f + 0.6f * spread;
    Pose echo(painter, {}, 0, {scale, scale}, 1 - spread);
    painter.Outline(kDie, 24, 5, kGold, Rgb(0xFFB63D));
  }
  Twinkle(painter, {40, -42}, 84 * Pulse(time, 0, 0.25f, 0.7f), kGlare);
  Twinkle(painter, {-44, 34}, 56 * Pulse(time, 0.15f, 0.45f, 0.85f), kGlare);
  Twinkle(painter, {-24, -58 - 20 * time}, 34 * Pulse(time, 0.3f, 0.6f, 1), kGold);
}

// Light gathers in the card, then breaks out of it.
static void DrawSealBurst(Painter& painter, float time) {
  constexpr float kBreak = 0.28f;
  float gathered = Phase(time, 0, kBreak), out = Phase(time, kBreak, 1), lit = Pulse(time, 0, kBreak, 1);
  for (int i = 0; i < 14 && gathered < 1; ++i) {
    // The square lets the streaks fall in ever faster: with gathered at 0.5 they still stand at
    // 75% of their distance.
    Vector2 way = Toward(float(i) * 25.7f, (190 + 90 * scenery::Chance(i)) * (1 - gathered * gathered));
    Streak(painter, way * 1.35f, way, 11, kGold.Faded(0), kGlare.Faded(gathered));
  }
  if (out > 0)
    scenery::DrawRays(painter, {}, 10, 150 + 230 * Slowing(out), 14, out * 0.5f,
                      Mix(kGlare, kGold, out).Faded(0.8f * lit));
  painter.Glow({}, 120 + 190 * lit, kGold.Faded(lit));
  painter.Glow({}, 60 + 150 * lit, kGlare.Faded(lit));
  if (out > 0) Wave(painter, {}, 50 + 230 * Slowing(out), 30, kGold.Faded(1 - Slowing(out)));
  Twinkle(painter, {}, 360 * Pulse(time, 0.1f, kBreak, 0.6f), kWhite);
  for (int i = 0; i < 12; ++i) {
    float begin = kBreak + 0.25f * scenery::Chance(i + 40);
    Vector2 place = Toward(float(i) * 30 + 10, (130 + 110 * scenery::Chance(i + 20)) * Slowing(out));
    Twinkle(painter, place, 48 * Pulse(time, begin, begin + 0.15f, 1), i % 2 ? kGold : kGlare);
  }
}

Frames DieFlash() {
  return Film("die flash", 0.6f, 100, DrawDieFlash);
}

Frames SealBurst() {
  return Film("seal burst", 1, 300, DrawSealBurst);
}

}  // namespace sprites
