/*
 * Shuffles a list in place and tests whether one list holds the elements of another.
 */
#pragma once
#include <algorithm>
#include <vector>

#include "engine/base/random.hpp"

namespace ListUtils {

template <class T>
void Shuffle(std::vector<T>& targetList) {
  int count = int(targetList.size());
  // Slot i draws from itself and the slots after it, so those already filled stay put.
  for (int i = 0; i < count; ++i)
    std::swap(targetList[size_t(i)], targetList[size_t(engine::random::Range(i, count))]);
}

template <class T>
bool ContainsAll(const std::vector<T>& intoList,
                 const std::type_identity_t<std::vector<T>>& listElementsToSearch) {
  // True for an empty search list; repeated elements need just one match.
  return std::all_of(listElementsToSearch.begin(), listElementsToSearch.end(), [&](const T& element) {
    return std::find(intoList.begin(), intoList.end(), element) != intoList.end();
  });
}

}  // namespace ListUtils
