#pragma once
#include <optional>
#include <string>

#include "engine/base/value.hpp"

// Typed look-ups in a table that a server sent. An absent key, or one whose value is none, gives nothing, 0
// or false; any other value that can't be read as the wanted kind throws. Numbers may come as texts.
namespace HashtableExtensions {

std::optional<std::string> getString(const engine::ValueTable& table, std::string_view key);
int32_t getInt(const engine::ValueTable& table, std::string_view key);
float getFloat(const engine::ValueTable& table, std::string_view key);
bool getBool(const engine::ValueTable& table, std::string_view key);
double GetDouble(const engine::ValueTable& table, std::string_view key);
int64_t GetLong(const engine::ValueTable& table, std::string_view key);
bool isSet(const engine::ValueTable& table, std::string_view key);

}  // namespace HashtableExtensions
