#pragma once
#include "skin/blocks/label.hpp"

// A word or two on the edge of a tile or a row. Both are 48 high and take no taps.
namespace skin {

struct Ribbon {
  engine::SceneObject* whole;
  Text* text;
};
// Brass, wrapped around a left edge: "−30 %", "Meilleure offre". Let it begin 10 before that edge.
Ribbon MakeRibbon(Parent parent, const Place& place, const Words& words = {});
// A coral pill: "Nouveau", "4/5".
Ribbon MakeNewMark(Parent parent, const Place& place, const Words& words);

}  // namespace skin
