#pragma once
#include <string>

namespace engine {

// Names that are sorted by this stand as in a dictionary: whatever their case, and "É" beside "e".
std::u32string AlphabeticalKey(std::string_view name);
// Whether a name has these letters in a row, as loosely: "elys" is in "MAËLYS".
bool NameContains(std::string_view name, std::string_view letters);

}  // namespace engine
