/*
 * Sorts ranges and converts between a value and its share of the way from minimum to maximum.
 */
#include "extension/curves/ranges.hpp"

#include <algorithm>

namespace zolvek::extension::runtime::range {

// Works on its own copy of the list; ranges with the same upper end keep their order.
std::vector<FloatRange> FloatRange::Sort(std::vector<FloatRange> floatRanges) {
  std::ranges::stable_sort(floatRanges, {}, &FloatRange::Max);
  return floatRanges;
}

FloatMinMax::FloatMinMax(float min, float max, float current) : Minimum(min), Maximum(max), Current(current) {
  // Worked out once: a later change of Current doesn't touch it. For 10 to 20 a current of 15
  // gives 0.5.
  Percent = GetPercentWithoutEvaluate(current);
}

float FloatMinMax::GetPercentWithoutEvaluate(float current) const {
  return Maximum == Minimum ? 0 : (current - Minimum) / (Maximum - Minimum);
}

// Shared by both directions, which differ in the ease they pass. For 10 to 20 an eased 0.25 gives
// 17.5.
static float Falling(const FloatMinMax& range, const engine::AnimationCurve& ease, float percent) {
  if (ease.Keys().empty()) return range.Minimum;
  return range.Minimum + (1 - ease.Evaluate(percent)) * (range.Maximum - range.Minimum);
}

float FloatMinMax::GetCurrent(float percent) const {
  return Falling(*this, Ease, percent);
}
float FloatMinMax::GetCurrentReverse(float percent) const {
  return Falling(*this, EaseReverse, percent);
}

}  // namespace zolvek::extension::runtime::range
