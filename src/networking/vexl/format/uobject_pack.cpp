#include "networking/vexl/format/uobject_pack.hpp"

namespace VEXL {

int UObjectPack::Add(engine::Value value) {
  _objects.push_back(std::move(value));
  return Count() - 1;
}

int UObjectPack::IndexOf(const engine::Value& value) const {
  auto found = std::find_if(_objects.begin(), _objects.end(),
                            [&](const engine::Value& object) { return object.IsSame(value); });
  return found == _objects.end() ? -1 : int(found - _objects.begin());
}

}  // namespace VEXL
