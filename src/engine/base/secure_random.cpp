#include "engine/base/secure_random.hpp"

#include <openssl/rand.h>

#include <stdexcept>

namespace engine {

std::string SecureRandomBytes(size_t count) {
  std::string bytes(count, '\0');
  if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), int(count)) != 1)
    throw std::runtime_error("the system gives no secure random bytes");
  return bytes;
}

}  // namespace engine
