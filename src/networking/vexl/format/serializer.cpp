/*
 * Turns a value into a message: two header bytes, a pack if one is needed, and the root.
 * EncodeValue writes scalars and plain kinds in place, and puts a reference where a list, a table
 * or another object stands. PackIndex has EncodeEntry write such a value once, which comes back to
 * EncodeValue for what the value holds.
 */
#include "networking/vexl/format/serializer.hpp"

#include "engine/base/number_text.hpp"
#include "networking/vexl/format/binary_date.hpp"
#include "networking/vexl/format/codecs.hpp"
#include "networking/vexl/format/message_format.hpp"
#include "networking/vexl/format/record_body.hpp"
#include "networking/vexl/format/text_form.hpp"
#include "networking/vexl/kinds/class_info.hpp"
#include "networking/vexl/kinds/engine_kinds.hpp"
#include "networking/vexl/kinds/plain_kinds.hpp"
#include "networking/vexl/ulog.hpp"

namespace VEXL {

using engine::Value;
using engine::ValueList;
using engine::ValueTable;

static constexpr int kInProgress = -1;

bool Serializer::debug = false;

IVexlSerializer::~IVexlSerializer() = default;

// Lists and tables as keys would have to be compared all the way down, and a number that is none equals no
// other.
void CheckKey(const Value& key) {
  auto number = key.Number();
  bool scalar = !key.IsNone() && !key.IsList() && !key.IsTable() && key.GetKind() != Value::Kind::Object;
  if (!scalar || (number && *number != *number))
    throw std::runtime_error("a table has a key that can't be one");
}

// Run at the start of each Encode and Decode, so that nothing left over from one that threw gets
// into the next. _plainOnly stays, as it belongs to the Serializer and not to a message.
void Serializer::Clear() {
  _indices.clear();
  _objectList.clear();
  _bytesList.clear();
  _entries.clear();
  _sceneObjects.clear();
  _hasPack = false;
  _depth = _height = 0;
  _unpacked = 0;
}

std::string Serializer::Encode(const Value& value) {
  Clear();
  // Has a buffer of its own, since only after writing the root is it known what the pack in front
  // must hold. An empty list gives one entry, tag 11 and the count 0, and a root of tag 251 and
  // index 0.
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

// The content's own type decides how many bytes are appended, so it must be as wide as what
// DecodeTagged reads for the same tag.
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
  // Compares the exact class, so an object of a class derived from a plain kind's is not taken for
  // one.
  for (const PlainKind& kind : PlainKinds())
    if (kind.type == typeid(*object)) return &kind;
  return nullptr;
}

void Serializer::EncodeValue(std::string& bytes, const Value& value) {
  // The 200th value counted inward from the root still passes; the next one throws.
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
    // Kept away from PackIndex, where all values without an identity would share one entry.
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
  // For a list that holds a table, the list is marked, the table gets index 0, and then the list
  // gets 1. Meeting the mark again means that the value holds itself.
  auto [known, isNew] = _indices.try_emplace(identity, kInProgress);
  if (!isNew && known->second == kInProgress)
    throw std::runtime_error("a value that contains itself can't be written");
  if (!isNew) return known->second;
  LogValue("New object ", value);
  std::string entry = EncodeEntry(value);
  // Pushed only when complete, as the values within have pushed their own entries meanwhile. Both
  // lists grow together, so a place in one is the index in the other.
  _bytesList.push_back(std::move(entry));
  _objectList.push_back(value);
  // Looked up anew, since writing the entry may have added to the map, and a rehash makes the
  // iterator invalid.
  return _indices[identity] = int32_t(_objectList.size()) - 1;
}

std::string Serializer::EncodeEntry(const Value& value) {
  std::string bytes;
  // Adds the tag only when called, so just the branch taken writes one. A codec gets none from
  // here, as it writes its own.
  auto tagged = [&](uint8_t tag) -> std::string& { return bytes += char(tag); };
  if (value.IsTable()) {
    EncodeHashtable(tagged(kHashtable), value.AsTable());
    return bytes;
  }
  if (value.IsList()) {
    EncodeArrayList(tagged(kArrayList), value.AsList());
    return bytes;
  }
  // Must come before the test for TypedList, which a TypedArray also is; after it, an array would
  // get the tag of a list.
  if (auto* array = value.Object<TypedArray>()) {
    EncodeArray(tagged(kArray), *array);
    return bytes;
  }
  auto& object = *value.Object<engine::ValueObject>();
  if (auto* codec = CodecOf(std::type_index(typeid(object)))) return codec->ObjectEncode(value, *this);
  if (auto* list = value.Object<TypedList>()) {
    EncodeList(tagged(kList), *list);
  } else if (auto* dictionary = value.Object<TypedDictionary>()) {
    EncodeDictionary(tagged(kDictionary), *dictionary);
  } else if (const EngineKind* kind = EngineKindOf(object)) {
    kind->write(tagged(kind->tag), value, *this);
  } else if (auto* record = value.Object<Record>()) {
    if (auto* codec = CodecOfBase(record->Class().base)) return codec->ObjectEncode(value, *this);
    EncodeRecord(tagged(kRecord), *record, *this);
  } else {
    throw std::runtime_error("messages have no form for this object");
  }
  return bytes;
}

void Serializer::EncodeElements(std::string& bytes, const ValueList& elements) {
  for (const Value& element : elements) EncodeValue(bytes, element);
}

void Serializer::EncodeEntries(std::string& bytes, const ValueTable& entries) {
  for (auto& [key, value] : entries) {
    // DecodeEntries makes the same test, so a table with a key that reading refuses is not written
    // either.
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
  // An array has the same contents as a list; only the tag from EncodeEntry differs.
  EncodeList(bytes, array);
}
void Serializer::EncodeDictionary(std::string& bytes, const TypedDictionary& dictionary) {
  Append(bytes, int32_t(dictionary.entries.Size()));
  AppendText(bytes, dictionary.keyType);
  AppendText(bytes, dictionary.valueType);
  EncodeEntries(bytes, dictionary.entries);
}

std::string Serializer::EncodeToString(const Value& value, std::string_view splitter) {
  return HexText(Encode(value), splitter);
}
Value Serializer::DecodeFromString(std::string_view text, std::string_view splitter) {
  // The decoded bytes last until Decode returns, as the views in _entries need them to.
  return Decode(DecodeBytes(text, splitter));
}

}  // namespace VEXL
