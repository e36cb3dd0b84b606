#include "engine/format/json.hpp"

#include <rapidjson/reader.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <cctype>
#include <cmath>
#include <stdexcept>

#include "engine/base/number_text.hpp"

namespace engine {

static constexpr size_t kDeepest = 200;

namespace {

// Of a number that no double can hold.
bool IsTiny(std::string_view number) {
  size_t exponent = number.find_first_of("eE");
  if (exponent != number.npos) return number[exponent + 1] == '-';
  return number.starts_with("0.") || number.starts_with("-0.");
}

// A letter above U+FFFF is written as two escapes, from \ud800 and from \udc00.
enum class Half { None, First, Second };
Half HalfAt(std::string_view text, size_t at) {
  if (at + 6 > text.size() || text.substr(at, 2) != "\\u" || std::tolower(uint8_t(text[at + 2])) != 'd')
    return Half::None;
  int digit = std::tolower(uint8_t(text[at + 3]));
  if (!std::isxdigit(digit) || digit < '8') return Half::None;
  return digit < 'c' ? Half::First : Half::Second;
}

// Servers that cut a text may cut a letter in two. Nothing when none has.
std::optional<std::string> WithoutHalfLetters(std::string_view text) {
  std::optional<std::string> mended;
  for (size_t at = text.find('\\'); at != text.npos; at = text.find('\\', at + 2)) {
    Half half = HalfAt(text, at);
    if (half == Half::First && HalfAt(text, at + 6) == Half::Second)
      at += 6;
    else if (half != Half::None)
      (mended ? *mended : mended.emplace(text)).replace(at + 2, 4, "fffd");
  }
  return mended;
}

// Builds the value while the text is read. Refusing (false) ends the reading.
class Builder {
 public:
  explicit Builder(JsonNumbers numbers) : _exact(numbers == JsonNumbers::Exact) {}
  Value result;

  bool Null() { return Put({}); }
  bool Bool(bool b) { return Put(b); }
  // Numbers arrive as text: the library's own reading of them breaks on some, like 0e110.
  bool Int(int) { return false; }
  bool Uint(unsigned) { return false; }
  bool Int64(int64_t) { return false; }
  bool Uint64(uint64_t) { return false; }
  bool Double(double) { return false; }
  bool RawNumber(const char* text, unsigned length, bool) {
    std::string_view number(text, length);
    if (_exact && number.find_first_of(".eE") == number.npos) {
      if (auto i = ParseInt(number)) return Put(*i);
      if (auto i = ParseLong(number)) return Put(*i);
    }
    auto d = ParseDouble(number);
    return d ? Put(*d) : IsTiny(number) && Put(0.0);
  }
  bool String(const char* text, unsigned length, bool) { return Put(std::string(text, length)); }
  bool Key(const char* text, unsigned length, bool) {
    _open.back().key.assign(text, length);
    return true;
  }
  bool StartObject() { return Open({std::make_shared<ValueTable>(), {}, {}}); }
  bool StartArray() { return Open({{}, std::make_shared<ValueList>(), {}}); }
  bool EndObject(unsigned) { return Close(); }
  bool EndArray(unsigned) { return Close(); }

 private:
  struct Container {
    std::shared_ptr<ValueTable> table;
    std::shared_ptr<ValueList> list;
    std::string key;
  };

  bool Open(Container container) {
    if (_open.size() >= kDeepest) return false;
    _open.push_back(std::move(container));
    return true;
  }
  bool Close() {
    Container closed = std::move(_open.back());
    _open.pop_back();
    return Put(closed.table ? Value(std::move(closed.table)) : Value(std::move(closed.list)));
  }
  bool Put(Value value) {
    if (_open.empty())
      result = std::move(value);
    else if (Container& parent = _open.back(); parent.table)
      parent.table->Set(std::move(parent.key), std::move(value));
    else
      parent.list->push_back(std::move(value));
    return true;
  }

  std::vector<Container> _open;
  bool _exact;
};

using Writer = rapidjson::Writer<rapidjson::StringBuffer>;

}  // namespace

std::optional<Value> ParseJson(std::string_view text, JsonNumbers numbers) {
  auto mended = WithoutHalfLetters(text);
  if (mended) text = *mended;
  rapidjson::MemoryStream bytes(text.data(), text.size());
  rapidjson::EncodedInputStream<rapidjson::UTF8<>, rapidjson::MemoryStream> stream(bytes);
  rapidjson::Reader reader;
  Builder builder(numbers);
  constexpr unsigned kFlags = rapidjson::kParseIterativeFlag | rapidjson::kParseNumbersAsStringsFlag;
  if (!reader.Parse<kFlags>(stream, builder)) return {};
  return std::move(builder.result);
}

static void Write(Writer& writer, const Value& value, size_t depth) {
  if (depth > kDeepest) throw std::runtime_error("a value nested too deeply for JSON");
  switch (value.GetKind()) {
    case Value::Kind::None:
      writer.Null();
      return;
    case Value::Kind::Bool:
      writer.Bool(value.AsBool());
      return;
    case Value::Kind::Int:
      writer.Int(value.AsInt());
      return;
    case Value::Kind::Long:
      writer.Int64(value.AsLong());
      return;
    case Value::Kind::Float:
    case Value::Kind::Double: {
      double number = *value.Number();
      if (!std::isfinite(number)) throw std::runtime_error("JSON has no form for " + NumberText(number));
      if (number == std::floor(number) && std::abs(number) < 1e15)
        writer.Int64(int64_t(number));
      else
        writer.Double(number);
      return;
    }
    case Value::Kind::Text: {
      const std::string& text = value.AsText();
      writer.String(text.data(), unsigned(text.size()));
      return;
    }
    case Value::Kind::List:
      writer.StartArray();
      for (const Value& element : value.AsList()) Write(writer, element, depth + 1);
      writer.EndArray();
      return;
    case Value::Kind::Table:
      writer.StartObject();
      for (auto& [key, element] : value.AsTable()) {
        std::string name = TextForm(key);
        writer.Key(name.data(), unsigned(name.size()));
        Write(writer, element, depth + 1);
      }
      writer.EndObject();
      return;
    default:
      throw std::runtime_error(std::string("unexpected type : ") + Value::KindName(value.GetKind()));
  }
}

std::string WriteJson(const Value& value) {
  rapidjson::StringBuffer buffer;
  Writer writer(buffer);
  Write(writer, value, 0);
  return {buffer.GetString(), buffer.GetSize()};
}

}  // namespace engine
