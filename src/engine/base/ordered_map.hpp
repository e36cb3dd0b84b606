#pragma once
#include <initializer_list>
#include <list>
#include <map>
#include <utility>

namespace engine {

// Like an std::map, but its entries stay in the order in which their keys came first: players see lists in
// the server's order. References to an entry hold until it is erased.
template <class Key, class T>
class OrderedMap {
 public:
  using key_type = Key;
  using mapped_type = T;
  using value_type = std::pair<const Key, T>;
  using iterator = typename std::list<value_type>::iterator;
  using const_iterator = typename std::list<value_type>::const_iterator;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> entries) {
    for (auto& [key, value] : entries) insert_or_assign(key, value);
  }
  OrderedMap(const OrderedMap& other) {
    for (auto& [key, value] : other) insert_or_assign(key, value);
  }
  OrderedMap(OrderedMap&&) noexcept = default;
  OrderedMap& operator=(OrderedMap other) noexcept {
    _entries.swap(other._entries);
    _places.swap(other._places);
    return *this;
  }

  iterator begin() { return _entries.begin(); }
  iterator end() { return _entries.end(); }
  const_iterator begin() const { return _entries.begin(); }
  const_iterator end() const { return _entries.end(); }
  size_t size() const { return _entries.size(); }
  bool empty() const { return _entries.empty(); }
  bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

  bool contains(const Key& key) const { return _places.contains(key); }
  iterator find(const Key& key) { return contains(key) ? _places.at(key) : end(); }
  const_iterator find(const Key& key) const { return contains(key) ? _places.at(key) : end(); }
  T& at(const Key& key) { return _places.at(key)->second; }  // throws when there is none
  const T& at(const Key& key) const { return _places.at(key)->second; }
  T* Find(const Key& key) { return contains(key) ? &at(key) : nullptr; }
  const T* Find(const Key& key) const { return contains(key) ? &at(key) : nullptr; }

  template <class... Args>
  std::pair<iterator, bool> try_emplace(const Key& key, Args&&... args) {
    if (iterator found = find(key); found != end()) return {found, false};
    iterator added = _entries.emplace(end(), std::piecewise_construct, std::forward_as_tuple(key),
                                      std::forward_as_tuple(std::forward<Args>(args)...));
    _places.emplace(key, added);
    return {added, true};
  }
  T& operator[](const Key& key) { return try_emplace(key).first->second; }
  T& insert_or_assign(const Key& key, T value) {  // a key that is there keeps its place
    if (T* held = Find(key)) return *held = std::move(value);
    return try_emplace(key, std::move(value)).first->second;
  }

  iterator erase(const_iterator entry) {
    _places.erase(entry->first);
    return _entries.erase(entry);
  }
  size_t erase(const Key& key) {
    if (!contains(key)) return 0;
    erase(find(key));
    return 1;
  }
  void clear() {
    _places.clear();
    _entries.clear();
  }

 private:
  std::list<value_type> _entries;
  std::map<Key, iterator> _places;
};

}  // namespace engine
