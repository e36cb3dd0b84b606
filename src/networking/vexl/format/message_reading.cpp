/*
 * Turns the bytes of a message back into a value. Decode clears the state, DecodeMessage steps
 * over the two header bytes, and DecodeValue comes back through DecodeTagged for whatever lies
 * within. A pack only has its entries cut out at first; an entry is read when the first reference
 * asks for it. One depth, one height and one sum of unpacked bytes run through the whole reading,
 * and going over a limit throws.
 */
#include "engine/object/scene_object.hpp"
#include "networking/vexl/format/binary_date.hpp"
#include "networking/vexl/format/codecs.hpp"
#include "networking/vexl/format/message_format.hpp"
#include "networking/vexl/format/record_body.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/kinds/engine_kinds.hpp"
#include "networking/vexl/kinds/plain_kinds.hpp"
#include "networking/vexl/kinds/types.hpp"
#include "networking/vexl/ulog.hpp"

namespace VEXL {

using engine::Value;
using engine::ValueList;
using engine::ValueTable;

static constexpr size_t kMostReserved = 64;  // places, on the mere word of a message

Value Serializer::Decode(std::string_view bytes) {
  size_t position = 0;
  return Decode(bytes, position);
}

Value Serializer::Decode(std::string_view bytes, size_t& startPosition) {
  Clear();
  try {
    return DecodeMessage(bytes, startPosition);
  } catch (...) {
    for (auto& object : _sceneObjects) engine::Destroy(object.get());
    throw;
  }
}

// To be called as soon as the object exists, so that Decode can destroy it when a later byte
// fails. Its size is charged too, which bounds how many objects one message can make.
void Serializer::MadeInScene(engine::SceneObject& object) {
  _sceneObjects.push_back(&object);
  CountUnpacked(sizeof object);
}

Value Serializer::DecodeMessage(std::string_view bytes, size_t& position) {
  ByteReader from(bytes, position);
  from.Take(2);  // the version, and a byte in reserve
  Value value = DecodeValue(from);
  position = from.Position();
  return value;
}

std::function<std::shared_ptr<void>(const std::string&)> Serializer::PlainReader() {
  if (HasCodecs()) return {};
  return [](const std::string& message) {
    // A Serializer for each message keeps the reading state of threads apart, and _plainOnly makes
    // DecodeTagged leave the codec map alone.
    Serializer serializer;
    serializer._plainOnly = true;
    return std::make_shared<Value>(serializer.Decode(message));
  };
}

// Tags 0 to 5 are none, the two truth values, int, float and text. A compressed or encrypted
// message is not plain, whatever it wraps.
static bool IsPlain(uint8_t tag) {
  return tag <= kText || tag == kDate || tag == kArrayList || tag == kHashtable || tag == kPack ||
         tag == kReference;
}

// Counts how deep it is, and how high the value grows: one that refers to its neighbours is read without
// going deep, yet would take as long a way to free.
Value Serializer::DecodeValue(ByteReader& from) {
  Level level(_depth, kDeepestRead);
  // Set aside, so that _height counts only what lies within this value. For [1, 2] each number
  // comes to 1, the larger of the two stays, and the list adds its own step to make 2.
  int beside = std::exchange(_height, 0);
  Value value = DecodeTagged(from);
  // Let entry 0 be an empty list and each further entry a list with a reference to the one before.
  // Their heights are 1, 3, 5 and so on, so entry 201 comes to 403 and is refused at the limit of
  // 402, even when the entries are read one at a time.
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
  } else if (auto* codec = CodecOf(tag)) {
    // Codecs come before the built-in tags, so one whose code equals such a tag takes over the
    // reading of it.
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
  // Charged before the entries are made, as each takes up a whole Entry however short it is. Its
  // bytes stay a view into the message, which must outlive the reading.
  CountUnpacked(count * sizeof(Entry));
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
    // Looked up again by its index, since an inner message swaps _entries while the value is read.
    Entry& entry = _entries.at(index);
    entry.value = std::move(value);
    entry.height = _height;
    entry.state = Entry::State::Done;
  }
  // A finished entry isn't read again, so its stored height is what makes a later reference weigh
  // as much as the first.
  _height = std::max(_height, _entries[index].height);
  // A text of 1 MiB that is referred to 65 times goes over the limit of 64 MiB.
  if (auto* text = _entries[index].value.Text()) CountUnpacked(text->size());  // texts are copied, not shared
  return _entries[index].value;
}

ValueList Serializer::DecodeElements(ByteReader& from, size_t count) {
  CountUnpacked(count * sizeof(Value));
  ValueList elements;
  // Beyond this the list grows only as elements really arrive.
  elements.reserve(std::min(count, kMostReserved));
  for (size_t i = 0; i < count; ++i) elements.push_back(DecodeValue(from));
  return elements;
}

ValueTable Serializer::DecodeEntries(ByteReader& from, size_t count) {
  CountUnpacked(count * sizeof(ValueTable::Entry));
  ValueTable entries;
  entries.Reserve(std::min(count, kMostReserved));
  for (size_t i = 0; i < count; ++i) {
    Value key = DecodeValue(from);
    CheckKey(key);
    entries.Set(std::move(key), DecodeValue(from));
    // With equal keys in the first two entries, Size() is still 1 when i + 1 is 2.
    if (entries.Size() != i + 1) throw std::runtime_error("a message has a table with one key twice");
  }
  return entries;
}

static const std::string& Known(const std::string& type) {
  if (!FindType(type)) throw std::runtime_error("a message names the unknown type " + type);
  return type;
}

std::shared_ptr<TypedList> Serializer::GeneratorList(const std::string& elementType) {
  if (!FindType(elementType))
    ULog::Log("Serializer:GeneratorList - can't create the generic type", ULogType::Error);
  return std::make_shared<TypedList>(Known(elementType), ValueList());
}
std::shared_ptr<TypedDictionary> Serializer::GeneratorDict(const std::string& keyType,
                                                           const std::string& valueType) {
  return std::make_shared<TypedDictionary>(Known(keyType), Known(valueType), ValueTable());
}

Value Serializer::DecodeHashtable(ByteReader& from) {
  return DecodeEntries(from, from.ReadCount(2));
}
Value Serializer::DecodeArrayList(ByteReader& from) {
  return DecodeElements(from, from.ReadCount(1));
}
Value Serializer::DecodeArray(ByteReader& from) {
  size_t count = from.ReadCount(1);
  std::string type = Known(from.ReadText());
  return Value(std::make_shared<TypedArray>(type, DecodeElements(from, count)));
}
Value Serializer::DecodeList(ByteReader& from) {
  size_t count = from.ReadCount(1);
  auto list = GeneratorList(from.ReadText());
  list->elements = DecodeElements(from, count);
  return Value(list);
}
Value Serializer::DecodeDictionary(ByteReader& from) {
  size_t count = from.ReadCount(2);
  // Read in a statement of its own: C++ leaves the order of a call's arguments open, so two
  // ReadText calls in one call could swap the types.
  std::string keyType = from.ReadText();
  auto dictionary = GeneratorDict(keyType, from.ReadText());
  dictionary->entries = DecodeEntries(from, count);
  return Value(dictionary);
}

}  // namespace VEXL
