#include "networking/vexl/format/cipher.hpp"

#include <openssl/evp.h>

#include <memory>
#include <stdexcept>

#include "engine/base/secure_random.hpp"

namespace VEXL {

static constexpr size_t kKey = 24, kBlock = 8;

CipherKey CipherKey::Random() {
  return {engine::SecureRandomBytes(kKey), engine::SecureRandomBytes(kBlock)};
}

static std::string Run(std::string_view bytes, const CipherKey& key, bool encipher) {
  if (key.key.size() != kKey || key.iv.size() != kBlock)
    throw std::runtime_error("a cipher key of the wrong length");
  if (bytes.size() % kBlock != 0) throw std::runtime_error("an enciphered message of broken blocks");
  auto byte = [](const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); };
  std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(),
                                                                     EVP_CIPHER_CTX_free);
  std::string result(bytes.size(), '\0');
  int length = 0;
  bool done =
      context &&
      EVP_CipherInit_ex(context.get(), EVP_des_ede3_cbc(), nullptr, byte(key.key), byte(key.iv), encipher) &&
      EVP_CIPHER_CTX_set_padding(context.get(), 0) &&
      EVP_CipherUpdate(context.get(), reinterpret_cast<unsigned char*>(result.data()), &length,
                       reinterpret_cast<const unsigned char*>(bytes.data()), int(bytes.size()));
  if (!done) throw std::runtime_error("the cipher failed");
  return result;
}

std::string Encipher(std::string_view bytes, const CipherKey& key) {
  std::string filled(bytes);
  filled.resize((bytes.size() + kBlock - 1) / kBlock * kBlock);
  return Run(filled, key, true);
}

std::string Decipher(std::string_view bytes, const CipherKey& key) {
  return Run(bytes, key, false);
}

}  // namespace VEXL
