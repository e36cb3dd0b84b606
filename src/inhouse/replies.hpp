#pragma once
#include <string>

#include "engine/base/value.hpp"

namespace VEXL {

// What a server answers may be of any kind. These read nothing where it is of another.
int32_t IntOf(const engine::Value& value);
const engine::ValueList& ElementsOf(const engine::Value& typedList);
const engine::ValueTable& EntriesOf(const engine::Value& typedDictionary);

void Trace(const std::string& line);  // into the library's log, while the serializer's debug lines are on

template <class T>
engine::Value RecordValue(T record) {
  return std::shared_ptr<engine::ValueObject>(std::make_shared<T>(std::move(record)));
}

}  // namespace VEXL
