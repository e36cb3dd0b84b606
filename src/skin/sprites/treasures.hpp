#pragma once
#include "skin/sprites/sprites.hpp"

// What is won, and what it comes in.
namespace sprites {

// A brass-bound box. It fills the lower two thirds of its square: what it holds floats above.
Picture ClosedBox();
Picture OpenBox();
Picture WhirlingBox();  // in the middle of its square, to be turned

Picture Pile(const Picture& one, int count);  // of one to ten
Picture DiceSaver();

}  // namespace sprites
