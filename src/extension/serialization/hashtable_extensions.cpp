/*
 * Answers the typed look-ups by turning the stored value into text and parsing that text, so a
 * number and its written form take the same way. The number and flag readers all rest on
 * getString, and isSet decides what counts as absent.
 */
#include "extension/serialization/hashtable_extensions.hpp"

#include "engine/base/number_text.hpp"

namespace HashtableExtensions {

using engine::ValueTable;

// A missing text gives T(), that is 0 or false, without a call to parse; an empty text does reach
// parse.
template <class T>
static T Read(const ValueTable& table, std::string_view key, T (*parse)(std::string_view)) {
  auto text = getString(table, key);
  return text ? parse(*text) : T();
}

std::optional<std::string> getString(const ValueTable& table, std::string_view key) {
  if (!isSet(table, key)) return {};
  return engine::TextForm(table[key]);
}

int32_t getInt(const ValueTable& table, std::string_view key) {
  return Read(table, key, engine::RequireInt);
}

// Parsed as a double, then narrowed.
float getFloat(const ValueTable& table, std::string_view key) {
  return float(GetDouble(table, key));
}

bool getBool(const ValueTable& table, std::string_view key) {
  return Read(table, key, engine::RequireBool);
}

double GetDouble(const ValueTable& table, std::string_view key) {
  return Read(table, key, engine::RequireDouble);
}

int64_t GetLong(const ValueTable& table, std::string_view key) {
  return Read(table, key, engine::RequireLong);
}

bool isSet(const ValueTable& table, std::string_view key) {
  return !table[key].IsNone();
}

}  // namespace HashtableExtensions
