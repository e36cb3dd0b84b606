#pragma once
#include <map>
#include <optional>

#include "networking/http/http_response_data.hpp"

namespace AshvarKradel::Networking::Http {

// Part of a reply: it fills itself from its table.
template <class T>
concept Record = requires(T record, const engine::ValueTable& table) {
  record.Read(table);
};

// Elements that should be records, and are no tables.
enum class Strays { Refused, Skipped };

// A key of a table, and the member that its value goes to.
//
//   struct CurrencyData {
//     int32_t Id = 0;
//     std::string Name;
//     void Read(const engine::ValueTable& table) { ReadFields(table, {{"id", Id}, {"name", Name}}); }
//   };
//
// Members may be whole numbers, flags and texts, which are read loosely; records; and any of these in an
// std::vector or an std::map, which stay empty when the value is of another kind. A record has to be there
// unless it is an std::optional, which is for what stands in a table. An engine::Value keeps what came.
class Field {
 public:
  template <class Member>
  Field(std::string_view key, Member& member, Strays strays = Strays::Refused)
      : _key(key), _strays(strays), _member(&member), _read(&ReadInto<Member>) {}
  // A table whose own keys are read here. It has to be there.
  Field(std::string_view key, std::initializer_list<Field> inner) : _key(key), _inner(inner) {}

 private:
  friend void ReadFields(const engine::ValueTable& table, std::initializer_list<Field> fields);
  void ReadFrom(const engine::Value& value) const;

  template <class Member>
  static void ReadInto(const engine::Value& value, Strays strays, void* member) {
    Read(value, strays, *static_cast<Member*>(member));
  }
  static void Read(const engine::Value& value, Strays, int32_t& number);
  static void Read(const engine::Value& value, Strays, int64_t& number);
  static void Read(const engine::Value& value, Strays, bool& flag);
  static void Read(const engine::Value& value, Strays, std::string& text);
  static void Read(const engine::Value& value, Strays, engine::ValueTable& table);
  static void Read(const engine::Value& value, Strays, engine::Value& any) { any = value; }
  template <Record T>
  static void Read(const engine::Value& value, Strays, T& record) {
    record.Read(value.AsTable());
  }
  template <class T>
  static void Read(const engine::Value& value, Strays strays, std::optional<T>& optional) {
    optional.reset();
    if (value.IsTable()) Read(value, strays, optional.emplace(T()));
  }
  template <class T>
  static void Read(const engine::Value& value, Strays strays, std::vector<T>& list) {
    list.clear();
    if (!value.IsList()) return;
    list.reserve(value.Size());
    for (const engine::Value& element : value.AsList())
      if (!IsStray<T>(element, strays)) Read(element, strays, list.emplace_back());
  }
  template <class Key, class T>
  static void Read(const engine::Value& value, Strays strays, std::map<Key, T>& entries) {
    entries.clear();
    if (!value.IsTable()) return;
    for (auto& [name, element] : value.AsTable()) {
      if (IsStray<T>(element, strays)) continue;
      Key key;
      Read(name, strays, key);
      Read(element, strays, entries[key] = T());
    }
  }
  template <class T>
  static bool IsStray(const engine::Value& element, Strays strays) {
    return Record<T> && strays == Strays::Skipped && !element.IsTable();
  }

  std::string_view _key;
  Strays _strays = Strays::Refused;
  void* _member = nullptr;
  void (*_read)(const engine::Value&, Strays, void*) = nullptr;
  std::initializer_list<Field> _inner;
};

// In the given order. What can't be read throws an error that names its keys.
void ReadFields(const engine::ValueTable& table, std::initializer_list<Field> fields);

}  // namespace AshvarKradel::Networking::Http

namespace AshvarKradel {  // records of all features are read with them
using Networking::Http::ReadFields;
using Networking::Http::Strays;
}  // namespace AshvarKradel
