#pragma once
#include <vector>

#include "extension/runtime/lists/ext_list.hpp"

// Operations on lists of a fixed length, whose slots may be empty.
namespace zolvek::extension::runtime::ExtArray {

template <class T>
bool IsValidIndex(const std::vector<T>& collection, int index) {
  return index >= 0 && size_t(index) < collection.size();
}

using ExtList::PickRandom;

// Not clamped: 1 gives one past the last index.
template <class T>
int GetIndexFromPercent(const std::vector<T>& collection, float percent) {
  return int(percent * float(collection.size()));
}

template <class T>
void FillWithEmty(std::vector<T>& collection) {
  std::fill(collection.begin(), collection.end(), T());
}

// The scene objects of the components in it end with the frame; the slots are empty at once.
template <class Reference>
void DestroyInside(std::vector<Reference>& collection) {
  size_t slots = collection.size();
  ExtList::ClearAndDestroyInside(collection);
  collection.resize(slots);
}

template <class T>
std::vector<T> Add(std::vector<T> array, const T& itemToAdd) {
  array.push_back(itemToAdd);
  return array;
}

}  // namespace zolvek::extension::runtime::ExtArray
