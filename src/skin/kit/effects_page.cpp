/*
 * Lays out the blow and burst animations as rows of still pictures. For each animation, Strip
 * picks five frames and Over puts each on a freshly drawn ground, a card or a die, to show how the
 * effect covers it. Nothing moves here.
 */
#include "engine/ui/image.hpp"
#include "skin/blocks/label.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/cards/dice.hpp"
#include "skin/kit/more_pages.hpp"
#include "skin/scenery.hpp"
#include "skin/sprites/frames.hpp"

namespace skin::kit {

static void DrawStruckCard(engine::Painter& painter, engine::Rect r, engine::State) {
  scenery::DrawPortrait(painter, {3, 3, r.width - 6, r.height - 6}, 2, U'♛');
  skin::card::DrawFrame(painter, r, r.width * 0.1f, r.width * 0.04f, 0);
}

static void DrawUsedDie(engine::Painter& painter, engine::Rect r, engine::State) {
  dice::Draw(painter, r.Center(), r.width, dice::Face::Red);
}

static void Over(Parent page, const Place& place, engine::Recipe ground, sprites::Picture picture) {
  engine::Make<engine::Image>(Surface(page, place, ground))->SetSprite(std::move(picture));
}

// Five moments, closer together at the start, where most happens.
static void Strip(Parent page, float y, const sprites::Frames& frames,
                  engine::Recipe ground = DrawStruckCard) {
  float x = 74;
  for (float time : {0.05f, 0.15f, 0.28f, 0.48f, 0.72f}) {
    // Cards are 168 high, other grounds square. The times are fractions of the whole run and below
    // 1, so the index stays within a list that isn't empty: of 30 frames it takes 1, 4, 8, 14 and
    // 21.
    Over(page, {x, y, 120, ground == DrawStruckCard ? 168.f : 120.f}, ground,
         frames.pictures[size_t(time * float(frames.pictures.size()))]);
    x += 206;
  }
}

void BuildEffects(engine::SceneObject* page) {
  using namespace sprites;
  Strip(page, 220, SwordBlow(From::Left));
  Strip(page, 510, SwordBlow(From::Right));
  Strip(page, 800, ShieldBlow(From::Left));
  Strip(page, 1090, Punch());
  Strip(page, 1400, SealBurst());
  Strip(page, 1720, DieFlash(), DrawUsedDie);
}

}  // namespace skin::kit
