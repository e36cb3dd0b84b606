#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

inline constexpr size_t kLargestFrame = 4u << 20;

// How texts follow each other on a socket: four bytes with the length, the highest first, then the text. An
// empty one tells the other side that one of its messages has been handled.
std::string WriteFrame(std::string_view text);

class FrameReader {
 public:
  void Add(std::string_view bytes) { _bytes += bytes; }
  std::optional<std::string> Next();  // nothing until all of it is there; throws when it is too long

 private:
  std::string _bytes;
  size_t _read = 0;
};

}  // namespace engine
