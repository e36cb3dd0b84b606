#pragma once
#include "skin/kit/kit_pages.hpp"

namespace zolvek::app {

// The kit's pages that need more than the skin: cards and lists.
std::vector<skin::KitPage> LaterKitPages();

}  // namespace zolvek::app
