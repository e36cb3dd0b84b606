#pragma once
#include <string>

namespace engine {

// Names that are sorted by this stand as in a dictionary: whatever their case, and "É" beside "e".
std::u32string AlphabeticalKey(std::string_view name);

}  // namespace engine
