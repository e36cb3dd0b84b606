#pragma once
#include <iterator>

#include "skin/tiles/panorama.hpp"

namespace zolvek::ui {

// Each league has a country in the colours of its shield, from the masters down.
inline void ShowLeaguePanorama(skin::Panorama& panorama, int32_t league) {
  constexpr int kMoods[] = {6, 2, 1, 4, 5, 3, 0, 6, 5, 0, 6, 7, 4, 1, 3};
  panorama.Show(kMoods[uint32_t(league - 1) % std::size(kMoods)], league & 0xFF);
}

}  // namespace zolvek::ui
