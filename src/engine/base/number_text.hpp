#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/value.hpp"

namespace engine {

// Numbers and their text, always with a decimal point, whatever the device's language. Blanks around a
// number are allowed; anything else that is no part of it means "no number".
std::optional<int32_t> ParseInt(std::string_view text);
std::optional<int64_t> ParseLong(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);

std::string NumberText(double number);  // the shortest text that reads back as the same number: "2.5", "3"
std::string NumberText(float number);
std::string TextForm(const Value& value);  // of a scalar: "True", "12", "2.5"; none and containers are empty

}  // namespace engine
