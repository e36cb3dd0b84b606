#pragma once
#include <functional>
#include <vector>

namespace zolvek::extension::runtime::functions {

// The area under a function, from the left end of an interval up to any place in it.
class IntegrateFunc {
 public:
  IntegrateFunc(const std::function<float(float)>& func, float from, float to, int steps);
  float Total() const { return _values.back(); }
  float Evaluate(float x) const;

 private:
  std::vector<float> _values;  // at each step
  float _from, _to;
};

}  // namespace zolvek::extension::runtime::functions
