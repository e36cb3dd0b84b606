#include "engine/net/link_frames.hpp"

#include <stdexcept>
#include <utility>

namespace engine {

static constexpr size_t kHead = 4;

std::string WriteFrame(std::string_view text) {
  std::string frame;
  for (int shift = 24; shift >= 0; shift -= 8) frame += char(text.size() >> shift);
  return frame += text;
}

std::optional<std::string> FrameReader::Next() {
  size_t length = 0, left = _bytes.size() - _read;
  for (size_t i = 0; i < kHead && left >= kHead; ++i) length = length << 8 | uint8_t(_bytes[_read + i]);
  if (length > kLargestFrame) throw std::runtime_error("a message is too long");
  if (left < kHead + length) {
    _bytes.erase(0, std::exchange(_read, 0));
    return {};
  }
  _read += kHead + length;
  return _bytes.substr(_read - length, length);
}

}  // namespace engine
