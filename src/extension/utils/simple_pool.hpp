#pragma once
#include <memory>
#include <vector>

namespace zolvek::utils {

// Recycles plain records. What comes back is handed out again as it is, the last one first.
template <class T>
class SimplePool {
 public:
  explicit SimplePool(int poolInitialSize = 0) {
    for (int i = 0; i < poolInitialSize; ++i) Pool(std::make_shared<T>());
  }
  std::shared_ptr<T> Get() {
    if (_items.empty()) return std::make_shared<T>();
    std::shared_ptr<T> item = std::move(_items.back());
    _items.pop_back();
    return item;
  }
  void Pool(std::shared_ptr<T> item) { _items.push_back(std::move(item)); }

 private:
  std::vector<std::shared_ptr<T>> _items;
};

}  // namespace zolvek::utils
