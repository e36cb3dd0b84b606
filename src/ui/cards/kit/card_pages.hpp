#pragma once
#include "skin/kit/kit_pages.hpp"

namespace zolvek::ui::card {

// The real card views in all their states, on made-up cards.
std::vector<skin::KitPage> CardKitPages();

}  // namespace zolvek::ui::card
