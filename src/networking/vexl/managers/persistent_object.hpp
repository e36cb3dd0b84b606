#pragma once
#include <cstdint>

#include "engine/base/value.hpp"

namespace AshvarKradel::Networking::gateway::vexl {

struct IPersistentObject {
  virtual ~IPersistentObject();
  virtual int32_t GetID() const = 0;
  virtual bool IsPersistant() const = 0;  // the server keeps it
};

// A record that the server keeps under a number. Each class of a family reads and writes a table of its own
// name beside this one's. What is written lies one table deeper than what is read.
class PersistentObject : public IPersistentObject {
 public:
  int32_t GetID() const override { return id; }
  bool IsPersistant() const override { return id > 0; }
  virtual engine::ValueTable Serialize() const;
  virtual void Unserialize(const engine::ValueTable& serializedObject);  // throws when it is none

  int32_t id = 0;
};

// One that the social server sends too.
class SFSPersistentObject : public PersistentObject {
 public:
  virtual void UnserializeFromSFS(const engine::ValueTable& serialized);
};

}  // namespace AshvarKradel::Networking::gateway::vexl
