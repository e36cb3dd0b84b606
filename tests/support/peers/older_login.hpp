#pragma once
#include <string>

#include "engine/storage/files.hpp"

// Writes the file in which the older client kept its log-in.
namespace older_login {

inline std::string Number(uint32_t number, int bytes) {
  std::string text;
  for (int i = bytes - 1; i >= 0; --i) text += char(number >> (8 * i));
  return text;
}
inline std::string Inline(const std::string& text) {
  return char(text.size() * 2 + 1) + text;
}
inline std::string Entry(const std::string& key, const std::string& value) {
  return Inline(key) + char(6) + Inline(value) + '\0';
}
inline std::string File(const std::string& entries) {
  std::string rest =
      "TCSO" + Number(0x400, 2) + Number(0, 4) + Number(5, 2) + "cache" + Number(3, 4) + entries;
  return Number(0xbf, 2) + Number(uint32_t(rest.size()), 4) + rest;
}

// As the client "old.name" of the application "old.id" would.
inline void Leave(const std::string& root, const std::string& entries) {
  engine::files::Write(
      root + "old.id/old.name/Local Store/#SharedObjects/AshvarBattleMobile.swf/AshvarBattleCache.sol",
      File(entries));
}

}  // namespace older_login
