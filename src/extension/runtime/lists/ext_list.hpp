#pragma once
#include <algorithm>
#include <numeric>
#include <optional>
#include <type_traits>
#include <vector>

#include "engine/base/random.hpp"
#include "engine/object/scene_object.hpp"

// Operations on lists. What finds an element gives its index, or nothing.
namespace zolvek::extension::runtime::ExtList {

template <class T>
using Item = std::type_identity_t<T>;  // whatever the list's own type can be made of

template <class T>
void Append(std::vector<T>& currentList, const std::vector<T>& listToAppends) {
  currentList.insert(currentList.end(), listToAppends.begin(), listToAppends.end());
}

template <class T>
std::optional<int> ContainIndex(const std::vector<T>& collection, const Item<T>& element) {
  auto found = std::find(collection.begin(), collection.end(), element);
  if (found == collection.end()) return {};
  return int(found - collection.begin());
}

// False when the item is null or in the list already.
template <class T>
bool AddIfNotContain(std::vector<T>& list, const Item<T>& item) {
  if constexpr (requires { item == nullptr; })
    if (item == nullptr) return false;
  if (ContainIndex(list, item)) return false;
  list.push_back(item);
  return true;
}

template <class T>
std::optional<int> RemoveItem(std::vector<T>& list, const Item<T>& item) {
  auto index = ContainIndex(list, item);
  if (index) list.erase(list.begin() + *index);
  return index;
}

template <class T>
bool Remove(std::vector<T>& list, const Item<T>& item, bool removeAllOccurence) {
  return removeAllOccurence ? std::erase(list, T(item)) > 0 : RemoveItem(list, item).has_value();
}

template <class T>
void ChangeItemByAnother(std::vector<T>& list, Item<T> itemToReplace, const Item<T>& newItem,
                         bool replaceAll = false) {
  for (T& element : list) {
    if (!(element == itemToReplace)) continue;
    element = newItem;
    if (!replaceAll) return;
  }
}

// The scene objects of the components in it end with the frame.
template <class Reference>
void ClearAndDestroyInside(std::vector<Reference>& collection) {
  for (auto& component : collection)
    if (component) engine::Destroy(component->Owner());
  collection.clear();
}

// The new index counts after the removal. Nothing happens when one of them is outside the list.
template <class T>
std::vector<T>& Move(std::vector<T>& list, int oldIndex, int newIndex) {
  int count = int(list.size());
  if (oldIndex < 0 || oldIndex >= count || newIndex < 0 || newIndex >= count) return list;
  auto from = list.begin() + oldIndex, to = list.begin() + newIndex;
  if (from < to)
    std::rotate(from, from + 1, to + 1);
  else
    std::rotate(to, from, from + 1);
  return list;
}

template <class T>
std::vector<T> RemoveRedundancy(const std::vector<T>& list) {
  std::vector<T> single;
  for (const T& element : list)
    if (!ContainIndex(single, element)) single.push_back(element);
  return single;
}

inline float Sum(const std::vector<float>& list) {
  return std::accumulate(list.begin(), list.end(), 0.f);
}

template <class Array>
auto ToList(const Array& array) {
  return std::vector(std::begin(array), std::end(array));
}

template <class T>
const T& PickRandom(const std::vector<T>& collection) {  // throws when there is nothing to pick
  return collection.at(size_t(engine::random::Range(0, int(collection.size()))));
}

}  // namespace zolvek::extension::runtime::ExtList
