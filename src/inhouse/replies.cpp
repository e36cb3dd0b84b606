/*
 * Reads server values leniently: a value of another kind comes back as 0 or as a shared empty
 * collection, so callers can loop over a reply without checking its kind first.
 */
#include "inhouse/replies.hpp"

#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/kinds/typed_collections.hpp"
#include "networking/vexl/ulog.hpp"

namespace VEXL {

int32_t IntOf(const engine::Value& value) {
  return value.GetKind() == engine::Value::Kind::Int ? value.AsInt() : 0;
}

const engine::ValueList& ElementsOf(const engine::Value& typedList) {
  // Static because a reference to it is returned and must outlive the call.
  static const engine::ValueList none;
  auto* list = typedList.Object<TypedList>();
  return list ? list->elements : none;
}

const engine::ValueTable& EntriesOf(const engine::Value& typedDictionary) {
  static const engine::ValueTable none;
  auto* dictionary = typedDictionary.Object<TypedDictionary>();
  return dictionary ? dictionary->entries : none;
}

void Trace(const std::string& line) {
  if (Serializer::debug) ULog::Log(line);
}

}  // namespace VEXL
