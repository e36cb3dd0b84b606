#pragma once
#include <algorithm>
#include <deque>
#include <numeric>

namespace zolvek::extension::runtime::ExtQueue {

inline float GetSum(const std::deque<float>& queue) {
  return std::accumulate(queue.begin(), queue.end(), 0.f);
}

// Of the first ones only, but always of the front one.
inline float GetSum(const std::deque<float>& queue, int max) {
  auto count = std::min<std::ptrdiff_t>(std::max(max, 1), std::ssize(queue));
  return std::accumulate(queue.begin(), queue.begin() + count, 0.f);
}

}  // namespace zolvek::extension::runtime::ExtQueue
