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
std::optional<bool> ParseBool(std::string_view text);  // "true" or "false", in any letter case

// The same for texts that must be a number: any other one throws an error that shows it.
int32_t RequireInt(std::string_view text);
int64_t RequireLong(std::string_view text);
double RequireDouble(std::string_view text);
bool RequireBool(std::string_view text);

// How servers write a switch: "true" or "false", or a number, which is on above 0.
std::optional<bool> ParseSwitch(std::string_view text);

// Cut toward zero, and kept within what the result can hold.
int32_t CutToInt(double number);
int64_t CutToLong(double number);

std::string NumberText(double number);  // the shortest text that reads back as the same number: "2.5", "3"
std::string NumberText(float number);
// What a player reads of a scalar: "True", "12", "2.5", and "0.3" for 0.1 + 0.2. None and containers are
// empty.
std::string TextForm(const Value& value);

}  // namespace engine
