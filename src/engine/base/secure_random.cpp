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

std::string NewGuid() {
  static constexpr char kDigits[] = "0123456789abcdef";
  std::string bytes = SecureRandomBytes(16), guid;
  for (size_t i = 0; i < bytes.size(); ++i) {
    if (i == 4 || i == 6 || i == 8 || i == 10) guid += '-';
    guid += {kDigits[(unsigned char)bytes[i] >> 4], kDigits[bytes[i] & 15]};
  }
  return guid;
}

}  // namespace engine
