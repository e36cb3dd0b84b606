#include "engine/format/base64.hpp"

#include <openssl/evp.h>

namespace engine {

static unsigned char* Bytes(const char* text) {
  return reinterpret_cast<unsigned char*>(const_cast<char*>(text));
}

std::string ToBase64(std::string_view bytes) {
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the library ends it with a zero
  text.resize(size_t(EVP_EncodeBlock(Bytes(text.data()), Bytes(bytes.data()), int(bytes.size()))));
  return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
  std::string signs;
  for (char c : text)
    if (!isspace((unsigned char)c)) signs += c;
  size_t padding = signs.size() - std::min(signs.find('='), signs.size());
  if (padding > 2) return {};
  std::string bytes(signs.size() / 4 * 3 + 3, '\0');
  int length = EVP_DecodeBlock(Bytes(bytes.data()), Bytes(signs.data()), int(signs.size()));
  if (length < 0) return {};
  bytes.resize(size_t(length) - padding);
  return bytes;
}

}  // namespace engine
