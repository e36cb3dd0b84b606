#pragma once
#include <algorithm>
#include <utility>
#include <vector>

// A list that never gives memory back: what it clears it fills again.
template <class T>
class SmallList {
 public:
  std::vector<T> data;  // as long as the room there is
  int Count = 0;

  T& operator[](int i) { return data.at(size_t(i)); }
  const T& operator[](int i) const { return data.at(size_t(i)); }

  void Add(T item) {
    if (size_t(Count) == data.size()) data.resize(std::max<size_t>(data.size() * 2, 64));
    data[size_t(Count++)] = std::move(item);
  }
  T RemoveEnd() { return Count == 0 ? T() : std::exchange(data[size_t(--Count)], T()); }
  void Clear() { Count = 0; }
  int GetIndex(const T& element) const {
    auto end = data.begin() + Count, found = std::find(data.begin(), end, element);
    return found == end ? -1 : int(found - data.begin());
  }
  bool Contains(const T& item) const { return GetIndex(item) >= 0; }
};
