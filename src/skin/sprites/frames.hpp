#pragma once
#include <vector>

#include "skin/sprites/sprites.hpp"

// Effects, frame by frame. Each stands in the middle of its image, takes its size from the image's shorter
// side, and reaches beyond it.
namespace sprites {

struct Frames {
  std::vector<Picture> pictures;
  float seconds;
};

// A drawing for the times from 0 to 1, around the point 0 0 of a square with that side.
using Scene = void (*)(engine::Painter&, float time);
Frames Film(const std::string& name, float seconds, float side, Scene scene, bool mirrored = false);

// ---- over a card; the blow lands at once
enum class From { Left, Right };
Frames SwordBlow(From side);
Frames ShieldBlow(From side);  // a sword glances off
Frames Punch();

Frames DieFlash();   // over a die that a skill uses
Frames SealBurst();  // over a card that gets its seal

}  // namespace sprites
