#pragma once
#include <algorithm>
#include <functional>

namespace zolvek::extension::runtime::ExtLinq {

// The first element with the smallest key; a default one when there are none.
template <class Sequence, class Selector, class Comparer = std::less<>>
auto MinBy(const Sequence& source, Selector selector, Comparer comparer = {}) {
  auto smallest = std::ranges::min_element(source, comparer, selector);
  return smallest == std::end(source) ? typename Sequence::value_type() : *smallest;
}

}  // namespace zolvek::extension::runtime::ExtLinq
