#pragma once
#include "skin/cards/card_sprites.hpp"
#include "skin/sprites/frames.hpp"

namespace sprites {

// Around a buff that lands or a number that changes: sparks rise, those of a malus sink, a shield sends
// waves.
Frames BuffSparks(Buff buff);

}  // namespace sprites
