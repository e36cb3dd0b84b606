#pragma once
#include <cstddef>
#include <string>

namespace engine {

// Bytes that nobody can guess, for tokens and keys. Throws when the system has none.
std::string SecureRandomBytes(size_t count);

}  // namespace engine
