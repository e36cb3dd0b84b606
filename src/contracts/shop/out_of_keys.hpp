/*
 * Carries the price of a refill to the out-of-keys popup; it is 0 until someone sets it.
 */
#pragma once
#include <cstdint>

#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::popup::outOfKey {

struct PopupOutOfKeyInfo {
  int32_t RefillPrice = 0;  // in hard currency
};

struct PopupOutOfKeyServerSceneParameter : controller::ServerSceneParameter {
  PopupOutOfKeyInfo Info;
};

}  // namespace zolvek::ui::popup::outOfKey
