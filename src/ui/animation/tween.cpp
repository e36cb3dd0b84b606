/*
 * Calls back with a growing part of a duration, once a frame, and offers a smooth curve for such
 * parts.
 */
#include "ui/animation/tween.hpp"

#include <algorithm>

namespace zolvek::ui {

engine::Routine Tween(float seconds, std::function<void(float)> show) {
  for (float time = 0; time < seconds; time += float(engine::Now().delta)) {
    show(time / seconds);
    co_await engine::NextFrame();
  }
  // The loop stops short of 1, so the end is shown here. With zero seconds it is all that is
  // shown, and nothing is divided by zero.
  show(1);
}

float Eased(float part) {
  // Clamped first, as the curve leaves 0 to 1 outside that range. A quarter gives 0.0625 * 2.5,
  // about 0.16.
  part = std::clamp(part, 0.f, 1.f);
  return part * part * (3 - 2 * part);
}

}  // namespace zolvek::ui
