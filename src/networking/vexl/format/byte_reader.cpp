#include "networking/vexl/format/byte_reader.hpp"

#include <cstdint>
#include <stdexcept>

#include "engine/base/unicode.hpp"

namespace VEXL {

std::string_view ByteReader::Take(size_t count) {
  if (count > Left()) throw std::out_of_range("the message ends too early");
  std::string_view taken = _bytes.substr(_position, count);
  _position += count;
  return taken;
}

std::string ByteReader::ReadText() {
  std::string_view text = Take(ReadCount(1));
  bool plain = std::all_of(text.begin(), text.end(), [](uint8_t byte) { return byte < 0x80; });
  return plain ? std::string(text) : engine::ToUtf8(engine::ToUtf16(text));  // what is invalid is replaced
}

size_t ByteReader::ReadCount(size_t smallest) {
  int32_t count = Read<int32_t>();
  if (count < 0 || size_t(count) > Left() / smallest)
    throw std::out_of_range("a message counts " + std::to_string(count) + " where fewer can follow");
  return size_t(count);
}

void AppendText(std::string& bytes, std::string_view text) {
  Append(bytes, int32_t(text.size()));
  bytes += text;
}

}  // namespace VEXL
