#include "extension/curves/ranges.hpp"

#include <algorithm>

namespace zolvek::extension::runtime::range {

std::vector<FloatRange> FloatRange::Sort(std::vector<FloatRange> floatRanges) {
  std::ranges::stable_sort(floatRanges, {}, &FloatRange::Max);
  return floatRanges;
}

FloatMinMax::FloatMinMax(float min, float max, float current) : Minimum(min), Maximum(max), Current(current) {
  Percent = GetPercentWithoutEvaluate(current);
}

float FloatMinMax::GetPercentWithoutEvaluate(float current) const {
  return Maximum == Minimum ? 0 : (current - Minimum) / (Maximum - Minimum);
}

float FloatMinMax::GetCurrent(float percent) const {
  return Minimum + (1 - Ease.Evaluate(percent)) * (Maximum - Minimum);
}
float FloatMinMax::GetCurrentReverse(float percent) const {
  return Minimum + (1 - EaseReverse.Evaluate(percent)) * (Maximum - Minimum);
}

}  // namespace zolvek::extension::runtime::range
