#pragma once
#include <cmath>

// From a progress of 0 to 1 to an eased one.
namespace zolvek::extension::runtime::Easing {

inline float Linear(float x) {
  return x;
}
inline float EaseOutQuint(float x) {
  return 1 - std::pow(1 - x, 5.f);
}
inline float EaseOutElastic(float x) {  // a full turn of the wave every 0.3
  return std::exp2(-10 * x) * std::sin((10 * x - 0.75f) * 2.0943952f) + 1;
}

}  // namespace zolvek::extension::runtime::Easing
