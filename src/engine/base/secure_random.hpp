#pragma once
#include <cstddef>
#include <string>

namespace engine {

// Bytes that nobody can guess, for tokens and keys. Throws when the system has none.
std::string SecureRandomBytes(size_t count);

// A new identifier: "0f8fad5b-d9cb-469f-a165-70867728950e".
std::string NewGuid();

}  // namespace engine
