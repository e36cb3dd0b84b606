#pragma once
#include "skin/blocks/label.hpp"

namespace skin {

// Felt in a card's frame, for what stands in a row with big cards.
Shape* MakeCardPanel(Parent parent, const Place& place = {});

}  // namespace skin
