#include "networking/vexl/managers/persistent_object.hpp"

#include <stdexcept>

#include "engine/base/number_text.hpp"

namespace AshvarKradel::Networking::gateway::vexl {

using engine::Value;
using engine::ValueTable;

static constexpr const char* kBlock = "HeritablePersistentObject";

IPersistentObject::~IPersistentObject() = default;

ValueTable PersistentObject::Serialize() const {
  return {{kBlock, Value::Table({{"properties", Value::Table({{"id", id}})}})}};
}

static const Value& IdOf(const ValueTable& object) {
  if (!object.Has(kBlock)) throw std::invalid_argument("Serialized object is not a Persistant object");
  return object[kBlock].AsTable()["id"];
}

void PersistentObject::Unserialize(const ValueTable& serializedObject) {
  auto number = engine::ParseInt(engine::TextForm(IdOf(serializedObject)));
  if (!number) throw std::invalid_argument("the id of a persistent object is no number");
  id = *number;
}

void SFSPersistentObject::UnserializeFromSFS(const ValueTable& serialized) {
  id = IdOf(serialized).AsInt();
}

}  // namespace AshvarKradel::Networking::gateway::vexl
