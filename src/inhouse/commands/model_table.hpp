#pragma once
#include "inhouse/sections.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

namespace VEXL {

// With "replace" the added table itself takes the place of the held one. Else a number that is taken throws.
template <class T>
void AddModels(SharedTable<int32_t, T>& held, SharedTable<int32_t, T> added, bool replace) {
  if (replace) return held.swap(added);
  for (auto& [id, model] : *added)
    if (!held->try_emplace(id, model).second)
      throw VexlExceptions("the number " + std::to_string(id) + " is taken");
}

template <class T>
SharedTable<int32_t, T> NoModels() {
  return std::make_shared<engine::OrderedMap<int32_t, T>>();
}

}  // namespace VEXL
