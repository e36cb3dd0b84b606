#include "networking/vexl/serializer.hpp"

#include <map>
#include <stdexcept>

#include "engine/base/number_text.hpp"
#include "engine/object/object.hpp"
#include "networking/vexl/binary_date.hpp"
#include "networking/vexl/class_info.hpp"
#include "networking/vexl/engine_kinds.hpp"
#include "networking/vexl/plain_kinds.hpp"
#include "networking/vexl/record_body.hpp"
#include "networking/vexl/text_form.hpp"
#include "networking/vexl/types.hpp"
#include "networking/vexl/ulog.hpp"

namespace VEXL {

using engine::Value;
using engine::ValueList;
using engine::ValueTable;

bool Serializer::debug = false;

IVexlSerializer::~IVexlSerializer() = default;

enum Tag : uint8_t {
  kNull = 0,
  kFalse = 1,
  kTrue = 2,
  kInt = 3,
  kFloat = 4,
  kText = 5,
  kDate = 9,
  kArray = 10,
  kArrayList = 11,
  kHashtable = 12,
  kList = 13,
  kDictionary = 14,
  kRecord = 200,
  kPack = 250,
  kReference = 251,
  kReserved = 252,
  kEncrypted = 253,
  kCompressed = 254,
};

static constexpr int kInProgress = -1;
static constexpr int kDeepest = 200;                   // lists within lists, written
static constexpr int kDeepestRead = 2 * kDeepest + 2;  // a reference and what it refers to are two steps
static constexpr size_t kMostReserved = 64;            // places, on the mere word of a message

namespace {
struct Level {
  Level(int& depth, int deepest) : _depth(depth) {
    if (depth >= deepest) throw std::runtime_error("a value is nested too deeply for a message");
    ++_depth;
  }
  ~Level() { --_depth; }
  int& _depth;
};
}  // namespace

// ---- codecs of further classes

using Codec = engine::Ref<IObjectSerializer>;
static std::map<std::type_index, Codec> TypeEncoders, BaseTypeEncoders;
static std::map<uint8_t, Codec> TypeDecoders;

template <class Key>
static IObjectSerializer* Find(const std::map<Key, Codec>& codecs, const Key& key) {
  auto found = codecs.find(key);
  return found == codecs.end() ? nullptr : found->second.get();
}

bool Serializer::PluginHandler(IVexlPlugin& plugin) {
  auto& codec = dynamic_cast<IObjectSerializer&>(plugin);
  if (Find(TypeEncoders, codec.ObjectType()) || Find(TypeDecoders, codec.ObjectCode()))
    throw std::runtime_error("a codec for this class or code is registered already");
  TypeEncoders[codec.ObjectType()] = &codec;
  TypeDecoders[codec.ObjectCode()] = &codec;
  return true;
}

bool Serializer::PluginRemove(IVexlPlugin& plugin) {
  if (auto* codec = dynamic_cast<IObjectSerializer*>(&plugin)) {
    TypeEncoders.erase(codec->ObjectType());
    TypeDecoders.erase(codec->ObjectCode());
  }
  return true;
}

// ---- writing

void Serializer::Clear() {
  _indices.clear();
  _objectList.clear();
  _bytesList.clear();
  _entries.clear();
  _hasPack = false;
  _depth = _height = 0;
  _unpacked = 0;
}

std::string Serializer::Encode(const Value& value) {
  Clear();
  std::string root;
  EncodeValue(root, value);
  std::string message{char(Version), 0};
  if (!_bytesList.empty()) {
    message += char(kPack);
    Append(message, int32_t(_bytesList.size()));
    for (const std::string& entry : _bytesList) AppendText(message, entry);
  }
  return message + root;
}

static void LogValue(const char* what, const Value& value) {
  if (!ULog::UseDebug) return;
  std::string text = engine::TextForm(value);
  ULog::Log(what + (text.empty() ? Value::KindName(value.GetKind()) : text));
}

template <class Content>
static void AppendTagged(std::string& bytes, Tag tag, const Content& content) {
  bytes += char(tag);
  if constexpr (std::is_same_v<Content, std::string>)
    AppendText(bytes, content);
  else
    Append(bytes, content);
  ULog::Log("End encoding");
}

static const PlainKind* PlainKindOf(const Value& value) {
  auto* object = value.Object<engine::ValueObject>();
  if (!object) return nullptr;
  for (const PlainKind& kind : PlainKinds())
    if (kind.type == typeid(*object)) return &kind;
  return nullptr;
}

void Serializer::EncodeValue(std::string& bytes, const Value& value) {
  Level level(_depth, kDeepest);
  LogValue("Encoding ", value);
  switch (value.GetKind()) {
    case Value::Kind::None:
      bytes += char(kNull);
      return;
    case Value::Kind::Bool:
      bytes += char(value.AsBool() ? kTrue : kFalse);
      return;
    case Value::Kind::Int:
      return AppendTagged(bytes, kInt, value.AsInt());
    case Value::Kind::Float:
      return AppendTagged(bytes, kFloat, value.AsFloat());
    case Value::Kind::Text:
      return AppendTagged(bytes, kText, value.AsText());
    case Value::Kind::Date:
      return AppendTagged(bytes, kDate, ToBinaryDate(value.AsDate()));
    case Value::Kind::Long:
    case Value::Kind::Double:
      throw std::runtime_error(std::string("messages have no form for a value of the kind ") +
                               Value::KindName(value.GetKind()));
    default:
      break;
  }
  if (const PlainKind* kind = PlainKindOf(value)) {
    bytes += char(kind->tag);
    kind->write(bytes, value);
    ULog::Log("End encoding");
  } else if (!IdentityOf(value)) {
    bytes += char(kNull);
  } else {
    int32_t index = PackIndex(value);
    bytes += char(kReference);
    Append(bytes, index);
  }
}

// What a value holds is packed before it, and so gets the lower index.
int32_t Serializer::PackIndex(const Value& value) {
  const void* identity = IdentityOf(value);
  auto [known, isNew] = _indices.try_emplace(identity, kInProgress);
  if (!isNew && known->second == kInProgress)
    throw std::runtime_error("a value that contains itself can't be written");
  if (!isNew) return known->second;
  LogValue("New object ", value);
  std::string entry = EncodeEntry(value);
  _bytesList.push_back(std::move(entry));
  _objectList.push_back(value);
  return _indices[identity] = int32_t(_objectList.size()) - 1;
}

std::string Serializer::EncodeEntry(const Value& value) {
  std::string bytes;
  auto tagged = [&](uint8_t tag) -> std::string& { return bytes += char(tag); };
  if (value.IsTable()) {
    EncodeHashtable(tagged(kHashtable), value.AsTable());
    return bytes;
  }
  if (value.IsList()) {
    EncodeArrayList(tagged(kArrayList), value.AsList());
    return bytes;
  }
  if (auto* array = value.Object<TypedArray>()) {
    EncodeArray(tagged(kArray), *array);
    return bytes;
  }
  auto& object = *value.Object<engine::ValueObject>();
  if (auto* codec = Find(TypeEncoders, std::type_index(typeid(object))))
    return codec->ObjectEncode(value, *this);
  if (auto* list = value.Object<TypedList>()) {
    EncodeList(tagged(kList), *list);
  } else if (auto* dictionary = value.Object<TypedDictionary>()) {
    EncodeDictionary(tagged(kDictionary), *dictionary);
  } else if (const EngineKind* kind = EngineKindOf(object)) {
    kind->write(tagged(kind->tag), value, *this);
  } else if (auto* record = value.Object<Record>()) {
    auto& base = record->Class().base;
    if (auto* codec = base ? Find(BaseTypeEncoders, *base) : nullptr)
      return codec->ObjectEncode(value, *this);
    EncodeRecord(tagged(kRecord), *record, *this);
  } else {
    throw std::runtime_error("messages have no form for this object");
  }
  return bytes;
}

// Lists and tables as keys would have to be compared all the way down, and a number that is none equals no
// other.
static void CheckKey(const Value& key) {
  auto number = key.Number();
  bool scalar = !key.IsNone() && !key.IsList() && !key.IsTable() && key.GetKind() != Value::Kind::Object;
  if (!scalar || (number && *number != *number))
    throw std::runtime_error("a table has a key that can't be one");
}

void Serializer::EncodeElements(std::string& bytes, const ValueList& elements) {
  for (const Value& element : elements) EncodeValue(bytes, element);
}

void Serializer::EncodeEntries(std::string& bytes, const ValueTable& entries) {
  for (auto& [key, value] : entries) {
    CheckKey(key);
    EncodeValue(bytes, key);
    EncodeValue(bytes, value);
  }
}

void Serializer::EncodeHashtable(std::string& bytes, const ValueTable& table) {
  Append(bytes, int32_t(table.Size()));
  EncodeEntries(bytes, table);
}
void Serializer::EncodeArrayList(std::string& bytes, const ValueList& list) {
  Append(bytes, int32_t(list.size()));
  EncodeElements(bytes, list);
}
void Serializer::EncodeList(std::string& bytes, const TypedList& list) {
  Append(bytes, int32_t(list.elements.size()));
  AppendText(bytes, list.elementType);
  EncodeElements(bytes, list.elements);
}
void Serializer::EncodeArray(std::string& bytes, const TypedArray& array) {
  EncodeList(bytes, array);
}
void Serializer::EncodeDictionary(std::string& bytes, const TypedDictionary& dictionary) {
  Append(bytes, int32_t(dictionary.entries.Size()));
  AppendText(bytes, dictionary.keyType);
  AppendText(bytes, dictionary.valueType);
  EncodeEntries(bytes, dictionary.entries);
}

// ---- reading

Value Serializer::Decode(std::string_view bytes) {
  size_t position = 0;
  return Decode(bytes, position);
}

Value Serializer::Decode(std::string_view bytes, size_t& startPosition) {
  Clear();
  return DecodeMessage(bytes, startPosition);
}

Value Serializer::DecodeMessage(std::string_view bytes, size_t& position) {
  ByteReader from(bytes, position);
  from.Take(2);  // the version, and a byte in reserve
  Value value = DecodeValue(from);
  position = from.Position();
  return value;
}

std::function<std::shared_ptr<void>(const std::string&)> Serializer::PlainReader() {
  if (!TypeDecoders.empty()) return {};
  return [](const std::string& message) {
    Serializer serializer;
    serializer._plainOnly = true;
    return std::make_shared<Value>(serializer.Decode(message));
  };
}

static bool IsPlain(uint8_t tag) {
  return tag <= kText || tag == kDate || tag == kArrayList || tag == kHashtable || tag == kPack ||
         tag == kReference;
}

// Counts how deep it is, and how high the value grows: one that refers to its neighbours is read without
// going deep, yet would take as long a way to free.
Value Serializer::DecodeValue(ByteReader& from) {
  Level level(_depth, kDeepestRead);
  int beside = std::exchange(_height, 0);
  Value value = DecodeTagged(from);
  if (++_height > kDeepestRead) throw std::runtime_error("a message is nested too deeply");
  _height = std::max(_height, beside);
  return value;
}

static Value UnknownTag(uint8_t tag, const ByteReader& from) {
  if (ULog::UseDebug)
    ULog::Log("Recived unknow code " + std::to_string(tag) + " \n" + std::string(from.Rest()),
              ULogType::Warning);
  return {};
}

Value Serializer::DecodeTagged(ByteReader& from) {
  auto tag = from.Read<uint8_t>();
  if (_plainOnly) {
    if (!IsPlain(tag)) throw std::runtime_error("not for a worker thread");
  } else if (auto* codec = Find(TypeDecoders, tag)) {
    return codec->ObjectDecode(from, *this);
  }
  switch (tag) {
    case kNull:
    case 6:
    case 7:
    case 8:
    case 15:
      return {};
    case kFalse:
      return false;
    case kTrue:
      return true;
    case kInt:
      return from.Read<int32_t>();
    case kFloat:
      return from.Read<float>();
    case kText:
      return from.ReadText();
    case kDate:
      return FromBinaryDate(from.Read<int64_t>());
    case kArray:
      return DecodeArray(from);
    case kArrayList:
      return DecodeArrayList(from);
    case kHashtable:
      return DecodeHashtable(from);
    case kList:
      return DecodeList(from);
    case kDictionary:
      return DecodeDictionary(from);
    case kRecord:
      return DecodeRecord(from, *this);
    case kPack:
      ReadPack(from);
      return DecodeValue(from);
    case kReference:
      return DecodeReference(from);
    case kReserved:
      ULog::Log("Decoding: Recived code 252 - code is reserved for previos decoded resource",
                ULogType::Warning);
      return {};
    case kEncrypted:
      return DecodeEncrypted(from);
    case kCompressed:
      return DecodeCompressed(from);
    default:
      break;
  }
  for (const PlainKind& kind : PlainKinds())
    if (kind.tag == tag) return kind.read(from);
  if (const EngineKind* kind = EngineKindOf(tag)) return kind->read(from, *this);
  return UnknownTag(tag, from);
}

void Serializer::ReadPack(ByteReader& from) {
  if (std::exchange(_hasPack, true)) throw std::runtime_error("a message has two packs");
  size_t count = from.ReadCount(4);
  for (size_t i = 0; i < count; ++i) _entries.push_back({from.Take(from.ReadCount(1)), {}});
}

Value Serializer::DecodeReference(ByteReader& from) {
  auto index = from.Read<uint32_t>();
  if (index >= _entries.size()) throw std::out_of_range("a message refers to an entry that it does not have");
  Entry::State state = _entries[index].state;
  if (state == Entry::State::InProgress)
    throw std::runtime_error("a message has an entry that contains itself");
  if (state == Entry::State::Unread) {
    _entries[index].state = Entry::State::InProgress;
    ByteReader bytes(_entries[index].bytes);
    Value value = DecodeValue(bytes);
    Entry& entry = _entries.at(index);
    entry.value = std::move(value);
    entry.height = _height;
    entry.state = Entry::State::Done;
  }
  _height = std::max(_height, _entries[index].height);
  return _entries[index].value;
}

ValueList Serializer::DecodeElements(ByteReader& from, size_t count) {
  ValueList elements;
  elements.reserve(std::min(count, kMostReserved));
  for (size_t i = 0; i < count; ++i) elements.push_back(DecodeValue(from));
  return elements;
}

ValueTable Serializer::DecodeEntries(ByteReader& from, size_t count) {
  ValueTable entries;
  entries.Reserve(std::min(count, kMostReserved));
  for (size_t i = 0; i < count; ++i) {
    Value key = DecodeValue(from);
    CheckKey(key);
    entries.Set(std::move(key), DecodeValue(from));
    if (entries.Size() != i + 1) throw std::runtime_error("a message has a table with one key twice");
  }
  return entries;
}

static std::string ReadTypeName(ByteReader& from) {
  std::string name = from.ReadText();
  if (!FindType(name)) throw std::runtime_error("a message names the unknown type " + name);
  return name;
}

template <class Object, class... Parts>
static Value Make(Parts&&... parts) {
  return std::shared_ptr<engine::ValueObject>(std::make_shared<Object>(std::forward<Parts>(parts)...));
}

Value Serializer::DecodeHashtable(ByteReader& from) {
  return DecodeEntries(from, from.ReadCount(2));
}
Value Serializer::DecodeArrayList(ByteReader& from) {
  return DecodeElements(from, from.ReadCount(1));
}
Value Serializer::DecodeArray(ByteReader& from) {
  size_t count = from.ReadCount(1);
  std::string type = ReadTypeName(from);
  return Make<TypedArray>(type, DecodeElements(from, count));
}
Value Serializer::DecodeList(ByteReader& from) {
  size_t count = from.ReadCount(1);
  std::string type = ReadTypeName(from);
  return Make<TypedList>(type, DecodeElements(from, count));
}
Value Serializer::DecodeDictionary(ByteReader& from) {
  size_t count = from.ReadCount(2);
  std::string keyType = ReadTypeName(from), valueType = ReadTypeName(from);
  return Make<TypedDictionary>(keyType, valueType, DecodeEntries(from, count));
}

// ---- as text

std::string Serializer::EncodeToString(const Value& value, std::string_view splitter) {
  return HexText(Encode(value), splitter);
}
Value Serializer::DecodeFromString(std::string_view text, std::string_view splitter) {
  return Decode(BytesOfHexText(text, splitter));
}

}  // namespace VEXL
