#pragma once
#include <stdexcept>
#include <vector>

// Choices by weight.
namespace ZKRandom {

int RangeWeight(const std::vector<float>& weights);  // the index of the chosen one

template <class T>
const T& RangeWeight(const std::vector<T>& objects, const std::vector<float>& weights) {
  if (objects.empty() || weights.empty())
    throw std::invalid_argument("objects parameter lenght must be greather than 0");
  if (objects.size() != weights.size())
    throw std::invalid_argument("objects parameter and weights parameter must have same length");
  return objects[size_t(RangeWeight(weights))];
}

}  // namespace ZKRandom
