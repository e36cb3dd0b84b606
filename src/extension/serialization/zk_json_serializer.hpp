#pragma once
#include "engine/base/value.hpp"

namespace ZolvekGamesLibrary::Serialization::Json {

// Between the game's values and what JSON holds: there every number is a double and every table key a text.
// engine::ParseJson gives its numbers as doubles already, so a parsed reply needs no Deserialize.
struct ZKJsonSerializer {
  // Throws "unexpected type : " and the kind for what JSON has no form for.
  static engine::Value Serialize(const engine::Value& rawObject);
  static engine::Value SerializeHashtable(const engine::ValueTable& hashtable);
  static engine::Value SerializeArray(const engine::ValueList& array);

  static engine::Value Deserialize(const engine::Value& json) { return Serialize(json); }
  // None stays none; any other kind than the named one throws.
  static engine::Value DeserializeHashtable(const engine::Value& jsonObject);
  static engine::Value DeserializeArray(const engine::Value& jsonArray);
};

}  // namespace ZolvekGamesLibrary::Serialization::Json
