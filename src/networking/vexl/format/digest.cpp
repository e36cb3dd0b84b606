/*
 * Hashes a text with OpenSSL and gives the digest as lower-case hex without separators.
 */
#include <openssl/evp.h>

#include <stdexcept>

#include "networking/vexl/format/text_form.hpp"
#include "networking/vexl/utools.hpp"

namespace VEXL {

static std::string Digest(std::string_view text, const EVP_MD* kind) {
  char digest[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  // Sets length to the bytes really written, 16 for MD5 and 20 for SHA-1; the buffer has room for
  // the longest digest.
  if (!EVP_Digest(text.data(), text.size(), reinterpret_cast<unsigned char*>(digest), &length, kind, nullptr))
    throw std::runtime_error("the digest is not available");
  return HexText({digest, length}, "", HexCase::Lower);
}

std::string UTools::GetMD5(std::string_view text) {
  return Digest(text, EVP_md5());
}
std::string UTools::GetSHA1(std::string_view text) {
  return Digest(text, EVP_sha1());
}

}  // namespace VEXL
