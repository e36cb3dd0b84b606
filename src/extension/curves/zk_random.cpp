/*
 * Picks an index by weight in one pass, keeping a running sum as the start of each stretch.
 */
#include "extension/curves/zk_random.hpp"

#include "engine/base/random.hpp"
#include "extension/runtime/ext_list.hpp"

namespace ZKRandom {

using engine::random::Range;

int RangeWeight(const std::vector<float>& weights) {
  if (weights.empty()) throw std::invalid_argument("objects parameter lenght must be greather than 0");
  int last = int(weights.size()) - 1;
  float drawn = Range(0.f, zolvek::extension::runtime::ExtList::Sum(weights)), start = 0;
  for (int i = 0; i <= last; ++i) {
    float end = start + weights[size_t(i)];
    if (start < drawn && drawn < end) return i;
    // A draw on a later start was already caught as the end before it, so this answers a draw of
    // 0.
    if (drawn == start) return i == 0 ? i : i - Range(0, 2);  // on a boundary a coin decides
    if (drawn == end) return i == last ? i : i + Range(0, 2);
    start = end;
  }
  throw std::runtime_error("ZKRandom : Scenario not expected");
}

}  // namespace ZKRandom
