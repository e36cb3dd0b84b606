/*
 * Chooses an object with a chance in proportion to its weight. The weights are laid end to end as
 * stretches of a line; a place on it is drawn, and the object whose stretch holds it is returned.
 * The form that takes weights alone runs the same path over a list of indexes.
 */
#pragma once
#include <numeric>
#include <stdexcept>
#include <vector>

#include "engine/base/random.hpp"

// Choices by weight.
namespace ZKRandom {

template <class T>
struct RandomWeightElement {
  T data;
  float weight = 0;
  float position = 0;  // the weights before it
};

// The stretches must join without gaps and end at totalWeight, or a draw can miss them and reach
// the exception.
template <class T>
T RandomElements(const std::vector<RandomWeightElement<T>>& elements, float totalWeight) {
  using engine::random::Range;
  float drawn = Range(0.f, totalWeight);
  for (size_t i = 0; i < elements.size(); ++i) {
    auto& [data, weight, position] = elements[i];
    float end = position + weight;
    if (position < drawn && drawn < end) return data;
    if (drawn == position) return i == 0 || Range(0, 2) == 1 ? data : elements[i - 1].data;
    if (drawn == end)  // on a boundary a coin decides
      return i + 1 == elements.size() || Range(0, 2) == 1 ? data : elements[i + 1].data;
  }
  throw std::runtime_error("ZKRandom : Scenario not expected");
}

template <class T>
T RangeWeight(const std::vector<T>& objects, const std::vector<float>& weights) {
  if (objects.empty() || weights.empty())
    throw std::invalid_argument("objects parameter lenght must be greather than 0");
  if (objects.size() != weights.size())
    throw std::invalid_argument("objects parameter and weights parameter must have same length");
  std::vector<RandomWeightElement<T>> elements;
  float total = 0;
  // The position is read before the step adds the weight: weights of 2, 3 and 5 give positions 0,
  // 2 and 5 and a total of 10.
  for (size_t i = 0; i < objects.size(); total += weights[i++])
    elements.push_back({objects[i], weights[i], total});
  return RandomElements(elements, total);
}

inline int RangeWeight(const std::vector<float>& weights) {  // the index of the chosen one
  std::vector<int> indexes(weights.size());
  std::iota(indexes.begin(), indexes.end(), 0);
  // Empty weights are turned away by the check in the form above.
  return RangeWeight(indexes, weights);
}

}  // namespace ZKRandom
