#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/value.hpp"

namespace engine {

enum class JsonNumbers {
  Double,  // every number becomes a double, as the game's replies are read
  Exact,   // whole numbers stay Int or Long
};

// Nothing when the text is no JSON, or is nested deeper than any honest server would.
std::optional<Value> ParseJson(std::string_view text, JsonNumbers numbers = JsonNumbers::Double);

// Table keys of other kinds are written as text. Throws on a value that JSON has no form for.
std::string WriteJson(const Value& value);

}  // namespace engine
