#pragma once
#include <functional>

#include "engine/routine/routine.hpp"

namespace zolvek::ui {

// Shows each part from 0 to 1, the first at once.
engine::Routine Tween(float seconds, std::function<void(float)> show);
float Eased(float part);

}  // namespace zolvek::ui
