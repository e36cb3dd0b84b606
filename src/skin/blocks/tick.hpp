#pragma once
#include "skin/blocks/label.hpp"

namespace skin {

// A white tick on a green disc, for what is done or won. It takes no taps.
Shape* MakeTick(Parent parent, const Place& square);

}  // namespace skin
