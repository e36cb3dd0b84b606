#pragma once
#include <string>
#include <string_view>

namespace VEXL {

// Triple-DES in cipher-block chaining. The last block is filled with zero bytes, which stay when it is read.
struct CipherKey {
  std::string key, iv;  // 24 and 8 bytes
  static CipherKey Random();
};
std::string Encipher(std::string_view bytes, const CipherKey& key);
std::string Decipher(std::string_view bytes, const CipherKey& key);  // throws when they are no whole blocks

}  // namespace VEXL
