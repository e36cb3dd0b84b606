#pragma once
#include "engine/base/value.hpp"

namespace VEXL {

// Objects by the order in which they were added. The very same object is found again, an equal one is not.
class UObjectPack {
 public:
  int Add(engine::Value value);                   // its index
  int IndexOf(const engine::Value& value) const;  // of the first; -1 when absent
  bool Contains(const engine::Value& value) const { return IndexOf(value) >= 0; }
  int Count() const { return int(_objects.size()); }
  const engine::Value& Get(int index) const { return _objects.at(size_t(index)); }

 private:
  engine::ValueList _objects;
};

}  // namespace VEXL
