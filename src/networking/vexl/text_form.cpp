#include "networking/vexl/text_form.hpp"

#include <charconv>
#include <stdexcept>

namespace VEXL {

std::string HexText(std::string_view bytes, std::string_view splitter, HexCase letters) {
  const char* digits = letters == HexCase::Upper ? "0123456789ABCDEF" : "0123456789abcdef";
  std::string text;
  text.reserve(bytes.size() * (2 + splitter.size()));
  for (unsigned char byte : bytes) {
    if (!text.empty()) text += splitter;
    text += digits[byte >> 4];
    text += digits[byte & 15];
  }
  return text;
}

static char HexByte(std::string_view digits) {
  uint8_t byte = 0;
  auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), byte, 16);
  if (error != std::errc() || end != digits.data() + digits.size())
    throw std::runtime_error("no hexadecimal byte: " + std::string(digits));
  return char(byte);
}

std::string BytesOfHexText(std::string_view text, std::string_view splitter) {
  std::string bytes;
  while (!text.empty()) {
    size_t length = splitter.empty() ? 2 : text.find(splitter[0]);
    bytes += HexByte(text.substr(0, length));
    if (length >= text.size()) break;
    text.remove_prefix(splitter.empty() ? length : length + 1);
  }
  return bytes;
}

}  // namespace VEXL
