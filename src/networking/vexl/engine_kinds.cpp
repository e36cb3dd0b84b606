#include "networking/vexl/engine_kinds.hpp"

#include <span>

namespace VEXL {

static std::span<const EngineKind> Kinds() {
  return {};
}

const EngineKind* EngineKindOf(const engine::ValueObject& object) {
  for (const EngineKind& kind : Kinds())
    if (kind.type == typeid(object)) return &kind;
  return nullptr;
}

const EngineKind* EngineKindOf(uint8_t tag) {
  for (const EngineKind& kind : Kinds())
    if (kind.tag == tag) return &kind;
  return nullptr;
}

const void* IdentityOf(const engine::Value& value) {
  if (value.IsList()) return &value.AsList();
  if (value.IsTable()) return &value.AsTable();
  return value.Object<engine::ValueObject>();
}

}  // namespace VEXL
