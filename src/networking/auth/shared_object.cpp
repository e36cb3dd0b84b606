#include "networking/auth/shared_object.hpp"

#include <algorithm>
#include <bit>
#include <stdexcept>

#include "engine/base/caught_exceptions.hpp"

namespace {

// Reads big-endian numbers; throws at the end of the data.
class SOReader {
 public:
  explicit SOReader(std::string_view data) : _data(data) {}
  bool AtEnd() const { return _pos >= _data.size(); }
  void EndAt(size_t size) { _data = size <= _data.size() ? _data.substr(0, size) : throw Damaged(); }
  void StepBack() { --_pos; }

  std::string_view ReadBytes(size_t count) {
    if (count > _data.size() - _pos) throw Damaged();
    _pos += count;
    return _data.substr(_pos - count, count);
  }
  uint64_t ReadNumber(size_t bytes) {
    uint64_t number = 0;
    for (unsigned char byte : ReadBytes(bytes)) number = number << 8 | byte;
    return number;
  }
  // 7 bits a byte while the top bit is set, and 8 in the fourth.
  int32_t ReadCompressedInt() {
    uint32_t number = 0;
    for (int i = 0; i < 3; ++i) {
      uint32_t byte = uint32_t(ReadNumber(1));
      number = number << 7 | (byte & 0x7f);
      if (!(byte & 0x80)) return int32_t(number);
    }
    number = number << 8 | uint32_t(ReadNumber(1));
    return int32_t(number << 3) >> 3;
  }
  // Inline, or the number of one that came before; nothing when there is no such one.
  std::optional<std::string> ReadString() {
    uint32_t header = uint32_t(ReadCompressedInt()) & 0x1fffffff;
    if (header & 1) return _strings.emplace_back(ReadBytes(header / 2));
    return header / 2 < _strings.size() ? std::optional(_strings[header / 2]) : std::nullopt;
  }

 private:
  static std::runtime_error Damaged() { return std::runtime_error("the file is damaged"); }
  std::string_view _data;
  size_t _pos = 0;
  std::vector<std::string> _strings;
};

void SkipHeader(SOReader& reader) {
  reader.ReadBytes(2);  // marker
  reader.EndAt(size_t(reader.ReadNumber(4)) + 6);
  reader.ReadBytes(4 + 6);                         // signature and fixed bytes
  reader.ReadBytes(size_t(reader.ReadNumber(2)));  // name
  reader.ReadBytes(4);                             // version
}

// What an unknown type has is passed over, up to the 0 that ends the entry.
void PassOver(SOReader& reader, SOTypes type) {
  engine::LogInfo("Type not implemented yet: " + std::to_string(int(type)));
  while (!reader.AtEnd())
    if (reader.ReadNumber(1) == 0) return reader.StepBack();
}

SOValue ReadValue(SOReader& reader) {
  SOValue value{.key = reader.ReadString().value(), .type = SOTypes(reader.ReadNumber(1))};
  switch (value.type) {
    case SOTypes::TYPE_BOOL_FALSE:
      break;
    case SOTypes::TYPE_BOOL_TRUE:
      value.bool_val = true;
      break;
    case SOTypes::TYPE_INT:
      value.int_val = reader.ReadCompressedInt();
      break;
    case SOTypes::TYPE_DOUBLE:
      value.double_val = std::bit_cast<double>(reader.ReadNumber(8));
      break;
    case SOTypes::TYPE_STRING:
      value.string_val = reader.ReadString();
      break;
    default:
      PassOver(reader, value.type);
  }
  return value;
}

}  // namespace

SOValue SharedObject::Get(std::string_view keyword) const {
  auto found = std::ranges::find(values, keyword, &SOValue::key);
  return found == values.end() ? SOValue() : *found;
}

SharedObject SharedObjectParser::Parse(std::string_view bytes) {
  SharedObject so;
  bool whole = engine::TryToRead("older client's log-in", [&] {
    SOReader reader(bytes);
    SkipHeader(reader);
    while (!reader.AtEnd()) {
      so.values.push_back(ReadValue(reader));
      if (!reader.AtEnd()) reader.ReadNumber(1);  // what ends an entry
    }
  });
  return whole ? so : SharedObject();
}
