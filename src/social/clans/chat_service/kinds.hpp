#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/base/value.hpp"

namespace AshvarKradel::messaging {

// The records of one family that a server may name. No other is ever made.
template <class Base>
struct Kinds {
  std::map<std::string, std::shared_ptr<Base> (*)()> byClassName;

  template <class Kind>
  static std::shared_ptr<Base> Make() {
    return std::make_shared<Kind>();
  }

  std::shared_ptr<Base> Read(const engine::ValueTable& serialized) const {  // null for an unknown name
    auto kind = byClassName.find(serialized["className"].AsText());
    if (kind == byClassName.end()) return nullptr;
    std::shared_ptr<Base> record = kind->second();
    record->UnserializeFromSFS(serialized);
    return record;
  }
};

}  // namespace AshvarKradel::messaging
