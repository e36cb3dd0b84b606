#pragma once
#include <bit>
#include <cstring>
#include <string>
#include <string_view>
#include <type_traits>

namespace VEXL {

// Numbers are little-endian, in messages as on every device that the client runs on.
static_assert(std::endian::native == std::endian::little);

// Walks through the bytes of a message. Reading past their end throws.
class ByteReader {
 public:
  explicit ByteReader(std::string_view bytes, size_t position = 0) : _bytes(bytes), _position(position) {}
  size_t Position() const { return _position; }
  size_t Left() const { return _position < _bytes.size() ? _bytes.size() - _position : 0; }
  std::string_view Rest() const { return _bytes.substr(_bytes.size() - Left()); }
  std::string_view Take(size_t count);

  template <class T>
  T Read() {
    static_assert(std::is_trivially_copyable_v<T>);
    T value;
    std::memcpy(static_cast<void*>(&value), Take(sizeof value).data(), sizeof value);
    return value;
  }
  std::string ReadText();
  // A number of things that follow and take at least so many bytes each.
  size_t ReadCount(size_t smallest);

 private:
  std::string_view _bytes;
  size_t _position;
};

template <class T>
void Append(std::string& bytes, const T& value) {
  static_assert(std::is_trivially_copyable_v<T>);
  bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
}
void AppendText(std::string& bytes, std::string_view text);

}  // namespace VEXL
