#pragma once
#include "engine/render/painter.hpp"

namespace server {

// The portraits on the cards: a hero before the landscape that the client draws until the picture has come.
void DrawHero(engine::Painter& painter, engine::Rect r, int cardId);
// On a big card heroes stand lower: its frame hides the top of the picture, and the name lies over them.
void DrawHeroOnBigCard(engine::Painter& painter, engine::Rect r, int cardId);
// For players who are known by a hero.
void DrawHeroFace(engine::Painter& painter, engine::Rect r, int cardId);

}  // namespace server
