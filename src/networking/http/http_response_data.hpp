#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/value.hpp"

namespace AshvarKradel::Networking::Http {

// The base of reply records. Servers write numbers as text and leave keys out, so these readers take what
// comes: a missing text is empty, a missing number -1, a missing flag false. Only a text that should be a
// number and isn't makes the reply unreadable.
struct HttpResponseDataBase {
  static std::string ReadString(const engine::Value& value);
  static int32_t ReadInt(const engine::Value& value);
  static int64_t ReadLong(const engine::Value& value);
  static bool ReadBool(const engine::Value& value);
  static std::vector<int32_t> ReadIntArray(const engine::Value& value);  // empty when it is no list
};

}  // namespace AshvarKradel::Networking::Http
