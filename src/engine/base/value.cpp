#include "engine/base/value.hpp"

#include <bit>
#include <stdexcept>

namespace engine {

static constexpr size_t kSmallTable = 8;  // up to here walking the entries beats hashing

ValueObject::~ValueObject() = default;

Value::Value(ValueList list) : _data(std::make_shared<ValueList>(std::move(list))) {}
Value::Value(ValueTable table) : _data(std::make_shared<ValueTable>(std::move(table))) {}
Value::Value(std::shared_ptr<ValueList> list) {
  if (list) _data = std::move(list);
}
Value::Value(std::shared_ptr<ValueTable> table) {
  if (table) _data = std::move(table);
}
Value::Value(std::shared_ptr<ValueObject> object) {
  if (object) _data = std::move(object);
}

Value Value::List(std::initializer_list<Value> elements) {
  return ValueList(elements);
}
Value Value::Table(std::initializer_list<std::pair<Value, Value>> entries) {
  return ValueTable(entries);
}

const Value& Value::None() {
  static const Value none;
  return none;
}

const char* Value::KindName(Kind kind) {
  static constexpr const char* kNames[] = {"none", "bool", "int",   "long", "float", "double",
                                           "text", "list", "table", "date", "object"};
  return kNames[int(kind)];
}

[[noreturn]] static void ThrowKind(const char* wanted, const Value& value) {
  throw std::runtime_error(std::string("expected ") + wanted + ", got " + Value::KindName(value.GetKind()));
}

template <class T, class Data>
static const T& Strict(const Data& data, const char* wanted, const Value& value) {
  if (auto* held = std::get_if<T>(&data)) return *held;
  ThrowKind(wanted, value);
}

bool Value::AsBool() const {
  return Strict<bool>(_data, "bool", *this);
}
int32_t Value::AsInt() const {
  return Strict<int32_t>(_data, "int", *this);
}
int64_t Value::AsLong() const {
  if (auto* i = std::get_if<int32_t>(&_data)) return *i;
  return Strict<int64_t>(_data, "long", *this);
}
float Value::AsFloat() const {
  return Strict<float>(_data, "float", *this);
}
double Value::AsDouble() const {
  return Strict<double>(_data, "double", *this);
}
const std::string& Value::AsText() const {
  return Strict<std::string>(_data, "text", *this);
}
DateTime Value::AsDate() const {
  return Strict<DateTime>(_data, "date", *this);
}
ValueList& Value::AsList() const {
  return *Strict<std::shared_ptr<ValueList>>(_data, "list", *this);
}
ValueTable& Value::AsTable() const {
  return *Strict<std::shared_ptr<ValueTable>>(_data, "table", *this);
}

std::optional<double> Value::Number() const {
  switch (GetKind()) {
    case Kind::Int:
      return std::get<int32_t>(_data);
    case Kind::Long:
      return double(std::get<int64_t>(_data));
    case Kind::Float:
      return std::get<float>(_data);
    case Kind::Double:
      return std::get<double>(_data);
    default:
      return {};
  }
}

const std::string* Value::Text() const {
  return std::get_if<std::string>(&_data);
}

const Value& Value::operator[](std::string_view key) const {
  return IsTable() ? AsTable()[key] : None();
}

const Value& Value::operator[](size_t index) const {
  return IsList() && index < AsList().size() ? AsList()[index] : None();
}

size_t Value::Size() const {
  return IsList() ? AsList().size() : IsTable() ? AsTable().Size() : 0;
}

bool Value::IsSame(const Value& other) const {
  switch (GetKind()) {
    case Kind::List:
    case Kind::Table:
    case Kind::Object:
      return _data == other._data;
    default:
      return false;
  }
}

bool Value::operator==(const Value& other) const {
  if (GetKind() != other.GetKind()) return false;
  if (IsList()) return &AsList() == &other.AsList() || AsList() == other.AsList();
  if (IsTable()) return &AsTable() == &other.AsTable() || AsTable() == other.AsTable();
  return _data == other._data;
}

// ---- tables

static size_t Hash(std::string_view text) {
  return std::hash<std::string_view>()(text);
}

static size_t Hash(const Value& key) {
  if (auto* text = key.Text()) return Hash(std::string_view(*text));
  if (auto number = key.Number()) return std::hash<double>()(*number);
  if (key.IsBool()) return key.AsBool();
  if (key.GetKind() == Value::Kind::Date) return std::hash<double>()(double(key.AsDate().ticks));
  return 0;
}

static bool Equal(const Value& entry, std::string_view key) {
  auto* text = entry.Text();
  return text && *text == key;
}
static bool Equal(const Value& entry, const Value& key) {
  return entry == key;
}

ValueTable::ValueTable(std::initializer_list<Entry> entries) {
  for (auto& [key, value] : entries) Set(key, value);
}

template <class Key>
int ValueTable::Position(const Key& key, size_t hash) const {
  if (_slots.empty()) {
    for (size_t i = 0; i < _entries.size(); ++i)
      if (Equal(_entries[i].first, key)) return int(i);
    return -1;
  }
  for (size_t slot = hash;; ++slot) {
    uint32_t position = _slots[slot & (_slots.size() - 1)];
    if (position == 0) return -1;
    if (Equal(_entries[position - 1].first, key)) return int(position - 1);
  }
}

void ValueTable::Index(size_t hash, uint32_t position) {
  size_t slot = hash;
  while (_slots[slot & (_slots.size() - 1)]) ++slot;
  _slots[slot & (_slots.size() - 1)] = position + 1;
}

void ValueTable::IndexAll() {
  _slots.clear();
  if (_entries.size() <= kSmallTable) return;
  _slots.resize(std::bit_ceil(_entries.size() * 3));
  for (size_t i = 0; i < _entries.size(); ++i) Index(Hash(_entries[i].first), uint32_t(i));
}

void ValueTable::Set(Value key, Value value) {
  size_t hash = _slots.empty() ? 0 : Hash(key);
  if (int at = Position(key, hash); at >= 0) {
    _entries[size_t(at)].second = std::move(value);
    return;
  }
  _entries.emplace_back(std::move(key), std::move(value));
  if (_entries.size() > kSmallTable && _slots.size() < _entries.size() * 3 / 2)
    IndexAll();
  else if (!_slots.empty())
    Index(hash, uint32_t(_entries.size() - 1));
}

bool ValueTable::Remove(const Value& key) {
  int at = Position(key, _slots.empty() ? 0 : Hash(key));
  if (at < 0) return false;
  _entries.erase(_entries.begin() + at);
  IndexAll();
  return true;
}

void ValueTable::Clear() {
  _entries.clear();
  _slots.clear();
}

const Value* ValueTable::Find(std::string_view key) const {
  int at = Position(key, _slots.empty() ? 0 : Hash(key));
  return at < 0 ? nullptr : &_entries[size_t(at)].second;
}

const Value* ValueTable::Find(const Value& key) const {
  int at = Position(key, _slots.empty() ? 0 : Hash(key));
  return at < 0 ? nullptr : &_entries[size_t(at)].second;
}

const Value& ValueTable::operator[](std::string_view key) const {
  const Value* value = Find(key);
  return value ? *value : Value::None();
}

}  // namespace engine
