#include "networking/vexl/format/text_form.hpp"

#include <charconv>
#include <stdexcept>

#include "engine/base/number_text.hpp"
#include "extension/runtime/ext_string.hpp"

namespace VEXL {

using zolvek::extension::runtime::ExtString::Split;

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

std::string DecodeBytes(std::string_view text, std::string_view splitter) {
  std::string bytes;
  while (!text.empty()) {
    size_t length = splitter.empty() ? 2 : text.find(splitter[0]);
    bytes += HexByte(text.substr(0, length));
    if (length >= text.size()) break;
    text.remove_prefix(splitter.empty() ? length : length + 1);
  }
  return bytes;
}

static std::vector<float> ParseNumbers(std::string_view text, char splitter, size_t count) {
  std::vector<std::string> pieces = Split(text, std::string(1, splitter ? splitter : ';'));
  std::vector<float> numbers;
  for (size_t i = 0; i < count; ++i) {
    std::string& piece = pieces.at(i);
    std::replace(piece.begin(), piece.end(), ',', '.');
    numbers.push_back(float(engine::RequireDouble(piece)));
  }
  return numbers;
}

engine::Vector3 ParseVector3(std::string_view text, char splitter) {
  auto numbers = ParseNumbers(text, splitter, 3);
  return {numbers[0], numbers[1], numbers[2]};
}
engine::Quaternion ParseQuaternion(std::string_view text, char splitter) {
  auto numbers = ParseNumbers(text, splitter, 4);
  return {numbers[0], numbers[1], numbers[2], numbers[3]};
}

}  // namespace VEXL
