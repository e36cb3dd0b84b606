#include "shop/reveal/card_back.hpp"

#include <cmath>

#include "engine/object/engine.hpp"
#include "engine/object/scene_object.hpp"
#include "shop/reveal/door_looks.hpp"
#include "skin/palette.hpp"
#include "skin/rects.hpp"
#include "skin/scenery.hpp"
#include "skin/sprites/strokes.hpp"
#include "skin/symbols.hpp"

namespace zolvek::ui::popupCardKeep {

using namespace palette;
using namespace strokes;
using engine::Rect;

engine::Routine CardBack::Turn(float seconds) {
  _seconds = seconds;
  Change(_time, 0.f);
  Owner()->SetActive(true);
  while (_time < seconds) {
    co_await engine::NextFrame();
    Change(_time, _time + float(engine::Now().delta));
  }
  Owner()->SetActive(false);
}

// Around the origin, in the doors' felt and brass.
static void DrawCardBack(Painter& painter, Rect card) {
  constexpr float kRadius = 56;
  painter.Box(card, kRadius, Rgb(0x235F67), Rgb(0x0C2C32));
  scenery::DrawRays(painter, {}, 120, card.width * 0.47f, 16, 0, kBrassLow.WithAlpha(0.45f));
  painter.OutlineCorners(card, kRadius, 20, kBrass, kBrassLow, kBrassLow, kBrassDark);
  painter.Outline(skin::Inset(card, 44), 26, 3, kBrassLow.WithAlpha(0.7f), kBrassLow.WithAlpha(0.4f));
  for (float x : {-1.f, 1.f})
    for (float y : {-1.f, 1.f})
      painter.Icon(symbol::Star, {x * (card.width / 2 - 104), y * (card.height / 2 - 104)}, 60, kBrass,
                   kBrassLow);
  DrawDoorMedal(painter, {});
}

void CardBack::OnDraw(Painter& painter, Rect own) {
  constexpr float kTurning = 0.14f;
  float there = Slowing(Phase(_time, 0, 0.3f)), tension = Phase(_time, 0.1f, _seconds - kTurning),
        turned = Phase(_time, _seconds - kTurning, _seconds);
  Rect card{-own.width / 2, -own.height / 2, own.width, own.height};
  Pose middle(painter, own.Center());
  painter.Glow({}, own.height * (0.7f + 0.5f * tension), _color.Faded(0.4f + 0.6f * tension));
  DrawMotes(painter, _time, 420, _color.Faded(tension));
  {
    float size = 0.5f + 0.3f * there - 0.06f * tension;
    Pose pose(painter, {}, -14 * (1 - there) + 2.5f * tension * tension * std::sin(_time * 55),
              {size * (1 - 0.97f * turned), size});
    painter.Shadow(card, 56, 40, _color.Faded(0.5f + 0.5f * tension));
    DrawCardBack(painter, card);
  }
  Twinkle(painter, {}, 330 * tension * tension + 700 * turned, kWhite);
}

}  // namespace zolvek::ui::popupCardKeep
