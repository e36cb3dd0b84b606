#pragma once
#include <string>

#include "engine/base/value.hpp"

namespace VEXL {

// Lists and tables that name the type of what they hold. The peer that receives one makes them of that type;
// here the names only travel along.
struct TypedList : engine::ValueObject {
  std::string elementType;
  engine::ValueList elements;
  TypedList(std::string elementType, engine::ValueList elements);
};

struct TypedArray final : TypedList {
  using TypedList::TypedList;
};

struct TypedDictionary final : engine::ValueObject {
  std::string keyType, valueType;
  engine::ValueTable entries;
  TypedDictionary(std::string keyType, std::string valueType, engine::ValueTable entries);
};

}  // namespace VEXL
