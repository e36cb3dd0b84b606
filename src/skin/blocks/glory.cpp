#include "skin/blocks/glory.hpp"

#include <cmath>

#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/sprites/strokes.hpp"

namespace skin {

using namespace strokes;
using engine::Rgb;
using scenery::Chance;

static constexpr Color kGloryGlare = Rgb(0xFFFBEA);

Glory::Glory() {
  _takesTaps = false;
  _color = kGold;
}

void Glory::Play() {
  _shining.Stop();
  _shining = StartRoutine(Shine());
}

// A little too far, and back.
static float Springing(float phase) {
  float left = phase - 1;
  return 1 + left * left * (2.4f * left + 1.4f);
}

// The prize's width follows its height, as that of a card which is turned over.
engine::Routine Glory::Shine() {
  constexpr float kSeconds = 1.6f;
  for (float time = 0;; time = std::min(1.f, time + float(engine::Now().delta) / kSeconds)) {
    Change(_time, time);
    float height = 0.7f + 0.3f * Springing(Phase(time, 0, 0.26f));
    if (_prize) _prize->SetLocalScale({height * (0.05f + 0.95f * Slowing(Phase(time, 0, 0.24f))), height, 1});
    if (time == 1) co_return;
    co_await engine::NextFrame();
  }
}

static void DrawTwinkles(Painter& painter, float radius, float time, Color light) {
  for (int i = 0; i < 26; ++i) {
    float begin = 0.06f + 0.4f * Chance(i + 40),
          way = (0.55f + 0.45f * Chance(i + 20)) * Slowing(time * 0.6f + 0.4f);
    Vector2 place = Toward(float(i) * 137.5f, radius * way) + Vector2{0, 50 * time * time};
    Twinkle(painter, place, (40 + 50 * Chance(i)) * Pulse(time, begin, begin + 0.12f, begin + 0.5f),
            i % 2 ? light : kGloryGlare);
  }
}

void Glory::OnDraw(Painter& painter, engine::Rect own) {
  Pose middle(painter, own.Center());
  float radius = own.width / 2, spread = Slowing(Phase(_time, 0, 0.4f)),
        flash = 1 - Slowing(Phase(_time, 0, 0.6f));
  painter.Glow({}, radius * 1.15f, _color.Faded(0.85f));
  scenery::DrawRays(painter, {}, radius * 0.15f, radius * (0.4f + 0.6f * spread + 0.8f * flash * spread), 18,
                    0.5f * Slowing(_time) - 0.3f, _color.Faded(0.62f + 0.38f * flash));
  painter.Glow({}, radius * 0.75f, Rgb(0x14213F, 90));  // so that gold stands out from gold
  if (_time == 1) return;
  painter.Glow({}, radius * 1.5f, _color.Faded(flash));
  painter.Glow({}, radius, kGloryGlare.Faded(flash));
  Wave(painter, {}, radius * (0.3f + 1.3f * spread), 90, _color.Faded(0.8f * (1 - spread)));
  Draw(painter, {.reach = radius * 1.4f, .count = 44, .hot = kGloryGlare, .cool = _color},
       Phase(_time, 0, 0.8f));
  DrawTwinkles(painter, radius, _time, _color);
}

Glory* MakeGlory(engine::Parent parent, const engine::Place& place) {
  return engine::Make<Glory>(parent, place);
}

void NightSky(Painter& painter, engine::Rect r, engine::State) {
  scenery::DrawSky(painter, r,
                   {{0, Rgb(0x070F22)}, {0.45f, Rgb(0x14284A)}, {0.8f, Rgb(0x1F5562)}, {1, Rgb(0x0A2229)}});
  for (int i = 0; i < 130; ++i) {
    float down = Chance(i + 300);
    Color star = palette::kWhite.WithAlpha((0.25f + 0.6f * Chance(i + 7)) * (1 - down));
    painter.Disc({Chance(i) * r.width, down * r.height * 0.8f}, i % 5 ? 1.6f : 2.8f, star, star);
  }
  scenery::Ridge far{r.height - 380, 150, 520, 3, Rgb(0x143F4C), Rgb(0x0B2630)};
  scenery::Ridge near{r.height - 230, 100, 420, 8, Rgb(0x0A232C), Rgb(0x05141A)};
  scenery::DrawRidge(painter, r.width, far, r.height);
  scenery::DrawFirs(painter, r.width, near, 90, 60, near.top);
  scenery::DrawRidge(painter, r.width, near, r.height);
}

}  // namespace skin
