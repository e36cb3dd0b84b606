#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The files in which the older client kept small values: a header, then keys and values in AMF 3.

enum class SOTypes : uint8_t {
  TYPE_UNDEFINED,
  TYPE_NULL,
  TYPE_BOOL_FALSE,
  TYPE_BOOL_TRUE,
  TYPE_INT,
  TYPE_DOUBLE,
  TYPE_STRING
};

// Has only the value that belongs to its type; none for types that the older client never used.
struct SOValue {
  std::string key;
  SOTypes type = SOTypes::TYPE_UNDEFINED;
  std::optional<std::string> string_val;
  bool bool_val = false;
  int32_t int_val = 0;
  double double_val = 0;
};

struct SharedObject {
  std::vector<SOValue> values;  // as they stand in the file, where a key may come twice

  SOValue Get(std::string_view keyword) const;  // the first one; an empty one when there is none
};

namespace SharedObjectParser {

SharedObject Parse(std::string_view bytes);  // a damaged file gives nothing at all

}  // namespace SharedObjectParser
