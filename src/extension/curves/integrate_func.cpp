#include "extension/curves/integrate_func.hpp"

#include <algorithm>

#include "engine/base/math.hpp"

namespace zolvek::extension::runtime::functions {

IntegrateFunc::IntegrateFunc(const std::function<float(float)>& func, float from, float to, int steps)
    : _values{0}, _from(from), _to(to) {
  float step = (to - from) / float(steps), left = func(from);
  for (int i = 1; i <= steps; ++i) {
    float right = func(from + step * float(i));
    _values.push_back(_values.back() + step * (left + right) / 2);
    left = right;
  }
}

// In the first half of a cell the value of its left end holds; then it blends towards the right one.
float IntegrateFunc::Evaluate(float x) const {
  if (_from == _to) return 0;
  float place = std::clamp((x - _from) / (_to - _from), 0.f, 1.f) * float(_values.size());
  size_t left = size_t(place), right = size_t(place + 0.5f);
  if (left >= _values.size()) return Total();
  if (left == right || right >= _values.size()) return _values[left];
  return engine::Lerp(_values[left], _values[right], place - float(left));
}

}  // namespace zolvek::extension::runtime::functions
