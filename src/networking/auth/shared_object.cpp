#include "networking/auth/shared_object.hpp"

#include <bit>
#include <optional>
#include <stdexcept>
#include <vector>
#include "engine/base/caught_exceptions.hpp"

namespace {

using engine::Value;

enum SOTypes : uint8_t {
  TYPE_UNDEFINED,
  TYPE_NULL,
  TYPE_BOOL_FALSE,
  TYPE_BOOL_TRUE,
  TYPE_INT,
  TYPE_DOUBLE,
  TYPE_STRING
};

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

// Nothing for an unknown kind: its bytes are passed over up to the 0 that ends the entry.
std::optional<Value> ReadValue(SOReader& reader) {
  auto type = uint8_t(reader.ReadNumber(1));
  switch (type) {
    case TYPE_BOOL_FALSE:
    case TYPE_BOOL_TRUE:
      return Value(type == TYPE_BOOL_TRUE);
    case TYPE_INT:
      return Value(reader.ReadCompressedInt());
    case TYPE_DOUBLE:
      return Value(std::bit_cast<double>(reader.ReadNumber(8)));
    case TYPE_STRING: {
      auto text = reader.ReadString();
      return text ? Value(*text) : Value();
    }
  }
  engine::LogInfo("Type not implemented yet: " + std::to_string(type));
  while (!reader.AtEnd())
    if (reader.ReadNumber(1) == 0) {
      reader.StepBack();
      break;
    }
  return type == TYPE_NULL ? std::optional(Value()) : std::nullopt;
}

}  // namespace

engine::ValueTable SharedObjectParser::Parse(std::string_view bytes) {
  engine::ValueTable values;
  bool whole = engine::TryToRead("older client's log-in", [&] {
    SOReader reader(bytes);
    SkipHeader(reader);
    while (!reader.AtEnd()) {
      std::string key = reader.ReadString().value();
      if (auto value = ReadValue(reader)) values.Set(key, *value);
      if (!reader.AtEnd()) reader.ReadNumber(1);  // what ends an entry
    }
  });
  return whole ? values : engine::ValueTable();
}
