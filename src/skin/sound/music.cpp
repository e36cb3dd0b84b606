#include "skin/sound/music.hpp"

#include "skin/sound/sound_sketch.hpp"

namespace skin {

namespace {

struct Bar {
  int bass;
  int chord[3];
  int melody[8];  // one for each half beat; 0 rests
};

void DrawBars(SoundSketch& sketch, const Bar* bars, double length, float melody) {
  for (int i = 0; i < 16; ++i) {
    double start = i * length;
    sketch.Pad(start, Pitch(bars[i].bass), 0.5f, length * 1.4);
    for (int key : bars[i].chord) sketch.Pad(start, Pitch(key), 0.22f, length * 1.5);
    for (int beat = 0; beat < 8; ++beat)
      if (int key = bars[i].melody[beat])
        sketch.Pluck(start + beat * length / 8, Pitch(key), melody * (beat % 4 ? 0.8f : 1.f),
                     float((beat + i) % 5 - 2) * 0.2f);
  }
}

// D major, mostly open
constexpr Bar kMenu[16] = {
    {38, {57, 62, 66}, {0, 0, 74, 0, 0, 78, 0, 0}},  {43, {59, 62, 66}, {0, 0, 0, 0, 81, 0, 0, 0}},
    {35, {57, 62, 66}, {0, 78, 0, 0, 76, 0, 74, 0}}, {45, {57, 62, 64}, {0, 0, 0, 69, 0, 0, 0, 0}},
    {38, {57, 61, 66}, {74, 0, 0, 0, 0, 0, 76, 0}},  {40, {59, 62, 67}, {0, 0, 79, 0, 78, 0, 0, 0}},
    {43, {59, 62, 69}, {0, 0, 0, 74, 0, 0, 0, 71}},  {45, {57, 61, 64}, {0, 0, 69, 0, 0, 0, 0, 0}},
    {35, {59, 62, 66}, {0, 0, 0, 0, 74, 0, 73, 0}},  {43, {59, 62, 67}, {0, 71, 0, 0, 0, 0, 0, 0}},
    {38, {57, 62, 66}, {0, 0, 78, 0, 0, 81, 0, 0}},  {45, {57, 62, 64}, {0, 0, 0, 0, 76, 0, 0, 0}},
    {40, {55, 59, 66}, {0, 0, 74, 0, 71, 0, 0, 0}},  {42, {57, 62, 66}, {0, 0, 0, 69, 0, 0, 74, 0}},
    {43, {59, 62, 66}, {0, 0, 0, 0, 78, 0, 76, 0}},  {45, {57, 62, 64}, {74, 0, 0, 0, 0, 0, 0, 0}},
};

// D minor, with a pulse below
constexpr Bar kFight[16] = {
    {38, {57, 62, 65}, {74, 0, 0, 0, 0, 0, 72, 0}}, {38, {57, 62, 64}, {0, 0, 69, 0, 0, 0, 0, 0}},
    {34, {58, 62, 65}, {0, 0, 0, 70, 0, 0, 74, 0}}, {36, {55, 60, 64}, {0, 0, 72, 0, 0, 0, 0, 0}},
    {38, {57, 62, 65}, {0, 0, 77, 0, 76, 0, 0, 0}}, {41, {57, 60, 65}, {74, 0, 0, 0, 0, 72, 0, 0}},
    {43, {58, 62, 67}, {0, 0, 0, 0, 70, 0, 0, 0}},  {45, {57, 62, 64}, {0, 0, 69, 0, 0, 0, 0, 0}},
    {34, {58, 62, 65}, {0, 74, 0, 0, 0, 0, 77, 0}}, {41, {57, 60, 65}, {0, 0, 0, 0, 76, 0, 0, 0}},
    {36, {55, 60, 64}, {0, 0, 72, 0, 0, 0, 67, 0}}, {38, {57, 62, 65}, {0, 0, 0, 69, 0, 0, 0, 0}},
    {43, {58, 62, 67}, {74, 0, 0, 0, 0, 0, 0, 70}}, {38, {57, 62, 65}, {0, 0, 0, 0, 69, 0, 0, 0}},
    {45, {57, 62, 64}, {0, 0, 64, 0, 0, 0, 0, 0}},  {45, {57, 61, 64}, {0, 0, 0, 0, 69, 0, 0, 0}},
};

}  // namespace

void DrawMenuMusic(SoundSketch& sketch) {
  DrawBars(sketch, kMenu, kMenuMusicSeconds / 16, 0.34f);
  sketch.Echo(kMenuMusicSeconds / 16 * 3 / 16, 0.35f);
}

void DrawFightMusic(SoundSketch& sketch) {
  constexpr double kBar = kFightMusicSeconds / 16;
  DrawBars(sketch, kFight, kBar, 0.3f);
  sketch.Echo(kBar * 3 / 16, 0.3f);
  for (int i = 0; i < 16; ++i)
    for (double beat : {0.0, 3.0, 4.0, 6.5})
      sketch.Thump(i * kBar + beat * kBar / 8, 52, beat == 0 ? 0.5f : 0.28f, 0.28);
}

}  // namespace skin
