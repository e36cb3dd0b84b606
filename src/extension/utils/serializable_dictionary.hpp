#pragma once
#include <algorithm>
#include <map>
#include <stdexcept>
#include <vector>

namespace inspectorDictionary {

// What tools know every stored dictionary by.
struct DrawableDictionary {
  virtual ~DrawableDictionary();
};

// A dictionary that assets keep as two lists, keys and values side by side.
template <class TKey, class TValue, class TComparer = std::less<TKey>>
class SerializableDictionaryBase : public DrawableDictionary {
 public:
  using Pair = std::pair<const TKey, TValue>;
  struct Stored {
    std::vector<TKey> keys;
    std::vector<TValue> values;
  };

  SerializableDictionaryBase() = default;
  explicit SerializableDictionaryBase(TComparer comparer) : _dict(std::move(comparer)) {}
  SerializableDictionaryBase(std::initializer_list<Pair> entries) : _dict(entries) {}

  TComparer Comparer() const { return _dict.key_comp(); }
  int Count() const { return int(_dict.size()); }
  bool ContainsKey(const TKey& key) const { return _dict.count(key) > 0; }
  const TValue& At(const TKey& key) const { return _dict.at(key); }  // throws when there is none
  TValue& operator[](const TKey& key) { return _dict[key]; }
  const TValue* TryGetValue(const TKey& key) const {  // null when there is none
    auto found = _dict.find(key);
    return found == _dict.end() ? nullptr : &found->second;
  }
  void Add(const TKey& key, TValue value) {
    if (!_dict.emplace(key, std::move(value)).second) throw std::invalid_argument("the key is there already");
  }
  bool Remove(const TKey& key) { return _dict.erase(key) > 0; }
  void Clear() { _dict.clear(); }

  void Add(const Pair& pair) { Add(pair.first, pair.second); }
  bool Contains(const Pair& pair) const {
    const TValue* value = TryGetValue(pair.first);
    return value && *value == pair.second;
  }
  bool Remove(const Pair& pair) { return Contains(pair) && Remove(pair.first); }
  template <class Place>
  void CopyTo(Place first) const {
    std::copy(begin(), end(), first);
  }

  std::vector<TKey> Keys() const { return Store().keys; }
  std::vector<TValue> Values() const { return Store().values; }
  auto begin() const { return _dict.begin(); }
  auto end() const { return _dict.end(); }

  Stored Store() const {
    Stored stored;
    for (auto& [key, value] : _dict) {
      stored.keys.push_back(key);
      stored.values.push_back(value);
    }
    return stored;
  }
  // Replaces what is there, unless nothing was stored. The last one of equal keys holds; missing values are
  // default ones.
  void Load(Stored stored) {
    if (stored.keys.empty()) return;
    stored.values.resize(stored.keys.size());
    _dict.clear();
    for (size_t i = 0; i < stored.keys.size(); ++i) _dict[stored.keys[i]] = std::move(stored.values[i]);
  }

 private:
  std::map<TKey, TValue, TComparer> _dict;
};

}  // namespace inspectorDictionary
