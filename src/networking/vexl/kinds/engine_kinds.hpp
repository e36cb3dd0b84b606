#pragma once
#include "networking/vexl/format/i_vexl_serializer.hpp"

namespace VEXL {

// The engine's own objects in messages: each is a packed entry, a tag and a body.
struct EngineKind {
  uint8_t tag;
  std::type_index type;  // of the boxed value
  const void* (*identity)(const engine::Value& value);
  void (*write)(std::string& bytes, const engine::Value& value, IVexlSerializer& serializer);
  engine::Value (*read)(ByteReader& from, IVexlSerializer& serializer);
};
const EngineKind* EngineKindOf(const engine::ValueObject& object);  // null for other objects
const EngineKind* EngineKindOf(uint8_t tag);

// What makes two values the same thing: the list, table or object behind them. Null once it has ended.
const void* IdentityOf(const engine::Value& value);

}  // namespace VEXL
