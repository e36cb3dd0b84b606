/*
 * Rebuilds a value tree in the shape JSON can hold, in new lists and tables, and leaves the input
 * as it was. Serialize picks the form by kind, and the list and table methods call it again for
 * what they contain, so nested content is converted too. Reading back takes the same path.
 */
#include "extension/serialization/zk_json_serializer.hpp"

#include <stdexcept>

#include "engine/base/number_text.hpp"

namespace ZolvekGamesLibrary::Serialization::Json {

using engine::Value;

Value ZKJsonSerializer::Serialize(const Value& rawObject) {
  switch (rawObject.GetKind()) {
    case Value::Kind::None:
    case Value::Kind::Bool:
    case Value::Kind::Text:
      return rawObject;
    case Value::Kind::Int:
    case Value::Kind::Long:
    case Value::Kind::Float:
    case Value::Kind::Double:
      // Widened to a double: the Int 5 comes out as 5.0.
      return *rawObject.Number();
    case Value::Kind::List:
      return SerializeArray(rawObject.AsList());
    case Value::Kind::Table:
      return SerializeHashtable(rawObject.AsTable());
    default:
      // One such value deep inside a list or table fails the whole call.
      throw std::runtime_error(std::string("unexpected type : ") + Value::KindName(rawObject.GetKind()));
  }
}

Value ZKJsonSerializer::SerializeHashtable(const engine::ValueTable& hashtable) {
  engine::ValueTable object;
  for (auto& [key, value] : hashtable) object.Set(engine::TextForm(key), Serialize(value));
  return object;
}

Value ZKJsonSerializer::SerializeArray(const engine::ValueList& array) {
  engine::ValueList nodes;
  nodes.reserve(array.size());
  for (const Value& value : array) nodes.push_back(Serialize(value));
  return nodes;
}

Value ZKJsonSerializer::DeserializeHashtable(const Value& jsonObject) {
  // None is sorted out first, since AsTable throws for a kind that isn't a table.
  return jsonObject.IsNone() ? Value() : SerializeHashtable(jsonObject.AsTable());
}

Value ZKJsonSerializer::DeserializeArray(const Value& jsonArray) {
  return jsonArray.IsNone() ? Value() : SerializeArray(jsonArray.AsList());
}

}  // namespace ZolvekGamesLibrary::Serialization::Json
