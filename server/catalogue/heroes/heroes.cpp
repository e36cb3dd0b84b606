/*
 * The three public functions share one routine and differ only in how low the face lies and how
 * large the figure is. It paints the landscape, a glow behind the face, and then the figure.
 */
#include "server/catalogue/heroes/heroes.hpp"

#include "server/catalogue/catalogue.hpp"
#include "server/catalogue/heroes/figure.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/scenery.hpp"

namespace server {

// At size 1 the shoulders are as wide as the picture.
static void DrawHero(engine::Painter& painter, engine::Rect r, int cardId, float faceY, float size) {
  const int land = skin::card::SceneryOf(cardId);
  const engine::Vector2 face{r.x + r.width / 2, r.y + r.height * faceY};
  scenery::DrawPortrait(painter, r, land, U' ');
  painter.Glow(face, r.width * 0.62f, engine::Rgb(scenery::MoodOf(land).nearHill, 70));

  // The body reaches far below the face, so the figure is clipped to the picture; the caller's
  // clip must be put back afterwards.
  const engine::Clip outside = painter.clip;
  painter.ClipTo(r);
  // With a width of 320 and size 0.83, one unit is 2.656.
  Brush brush(painter, face, r.width * size / 100);
  hero::Figure(brush, hero::LookOf(CharacterOf(cardId)), LevelOfCard(cardId)).Draw();
  painter.clip = outside;
}

void DrawHero(engine::Painter& painter, engine::Rect r, int cardId) {
  DrawHero(painter, r, cardId, 0.375f, 1.08f);
}

void DrawHeroOnBigCard(engine::Painter& painter, engine::Rect r, int cardId) {
  DrawHero(painter, r, cardId, 0.4f, 0.83f);
}

void DrawHeroFace(engine::Painter& painter, engine::Rect r, int cardId) {
  DrawHero(painter, r, cardId, 0.56f, 1.75f);
}

}  // namespace server
