#pragma once
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/date.hpp"

namespace engine {

class Value;
class ValueTable;
using ValueList = std::vector<Value>;

// A value of a kind that only some rooms know (a vector, a record); they derive theirs from this.
struct ValueObject {
  virtual ~ValueObject();
};

// What servers send and are sent: JSON replies, request parameters, the binary format, real-time objects.
// Lists and tables are shared: a copy of the value shows the same list.
class Value {
 public:
  // In the order of the variant below.
  enum class Kind : uint8_t { None, Bool, Int, Long, Float, Double, Text, List, Table, Date, Object };

  Value() = default;
  Value(std::nullptr_t) {}
  Value(std::same_as<bool> auto b) : _data(b) {}
  Value(int32_t i) : _data(i) {}
  Value(int64_t i) : _data(i) {}
  Value(float f) : _data(f) {}
  Value(double d) : _data(d) {}
  Value(const char* text) : _data(std::string(text)) {}
  Value(std::string_view text) : _data(std::string(text)) {}
  Value(std::string text) : _data(std::move(text)) {}
  Value(DateTime date) : _data(date) {}
  Value(ValueList list);
  Value(ValueTable table);
  Value(std::shared_ptr<ValueList> list);
  Value(std::shared_ptr<ValueTable> table);
  Value(std::shared_ptr<ValueObject> object);
  static Value List(std::initializer_list<Value> elements = {});
  static Value Table(std::initializer_list<std::pair<Value, Value>> entries = {});

  Kind GetKind() const { return Kind(_data.index()); }
  bool IsNone() const { return GetKind() == Kind::None; }
  bool IsBool() const { return GetKind() == Kind::Bool; }
  bool IsText() const { return GetKind() == Kind::Text; }
  bool IsList() const { return GetKind() == Kind::List; }
  bool IsTable() const { return GetKind() == Kind::Table; }
  bool IsNumber() const { return GetKind() >= Kind::Int && GetKind() <= Kind::Double; }

  // Strict: a value of any other kind throws an error that names both kinds.
  bool AsBool() const;
  int32_t AsInt() const;
  int64_t AsLong() const;  // an Int too
  float AsFloat() const;
  double AsDouble() const;
  const std::string& AsText() const;
  DateTime AsDate() const;
  ValueList& AsList() const;
  ValueTable& AsTable() const;  // const doesn't protect what lies deeper

  // Lenient: nothing where there is nothing of the kind.
  std::optional<double> Number() const;                 // of any number kind
  const std::string* Text() const;                      // null for other kinds
  const Value& operator[](std::string_view key) const;  // none when absent or no table
  const Value& operator[](size_t index) const;          // none when absent or no list
  size_t Size() const;                                  // of a list or a table, else 0
  template <std::derived_from<ValueObject> T>
  T* Object() const {
    auto* object = std::get_if<std::shared_ptr<ValueObject>>(&_data);
    return object ? dynamic_cast<T*>(object->get()) : nullptr;
  }

  // Same kind and same contents, all the way down: 5 is not 5.0.
  bool operator==(const Value& other) const;
  // One list, table or object behind both.
  bool IsSame(const Value& other) const;

  static const Value& None();
  static const char* KindName(Kind kind);

 private:
  std::variant<std::monostate, bool, int32_t, int64_t, float, double, std::string, std::shared_ptr<ValueList>,
               std::shared_ptr<ValueTable>, DateTime, std::shared_ptr<ValueObject>>
      _data;
};

// Keeps its entries in the order in which their keys came first. Keys may be of any scalar kind.
class ValueTable {
 public:
  using Entry = std::pair<Value, Value>;

  ValueTable() = default;
  ValueTable(std::initializer_list<Entry> entries);

  void Reserve(size_t entries) { _entries.reserve(entries); }
  void Set(Value key, Value value);
  bool Remove(const Value& key);
  void Clear();
  const Value* Find(std::string_view key) const;  // null when absent; a key may be there with a value of none
  const Value* Find(const char* key) const { return Find(std::string_view(key)); }
  const Value* Find(const std::string& key) const { return Find(std::string_view(key)); }
  const Value* Find(const Value& key) const;
  bool Has(std::string_view key) const { return Find(key) != nullptr; }
  const Value& operator[](std::string_view key) const;  // none when absent

  size_t Size() const { return _entries.size(); }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }
  bool operator==(const ValueTable& other) const { return _entries == other._entries; }

 private:
  template <class Key>
  int Position(const Key& key, size_t hash) const;
  void Index(size_t hash, uint32_t position);
  void IndexAll();

  std::vector<Entry> _entries;
  std::vector<uint32_t> _slots;  // of a hash table of positions + 1; empty while the table is small
};

}  // namespace engine
