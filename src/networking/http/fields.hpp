#pragma once
#include <map>
#include <optional>

#include "engine/base/ordered_map.hpp"
#include "networking/http/http_response_data.hpp"

namespace AshvarKradel::Networking::Http {

// Part of a reply: it fills itself from its table.
template <class T>
concept Record = requires(T record, const engine::ValueTable& table) {
  record.Read(table);
};

// Elements that should be records, and are no tables.
enum class Strays { Refused, Skipped };

// What the strict readers may forgive.
enum class As {
  Optional,     // without its key, or with a null, the member stays as it is
  DecimalText,  // a whole number that stands in a text: "105"
};

class Field;
using Fields = std::initializer_list<Field>;

// All three read in the given order. What can't be read throws an error that names its keys.
//
// Takes what comes: a missing number is -1, and a list or a map stays empty when the value is of another
// kind.
void ReadFields(const engine::ValueTable& table, Fields fields);
// Every key has to be there, with a value of exactly its member's kind.
void ReadStrictly(const engine::ValueTable& table, Fields fields);
// Strictly too, but every key is optional.
void ReadPresent(const engine::ValueTable& table, Fields fields);

// A key of a table, and the member that its value goes to.
//
//   struct CurrencyData {
//     int32_t Id = 0;
//     std::string Name;
//     void Read(const engine::ValueTable& table) { ReadFields(table, {{"id", Id}, {"name", Name}}); }
//   };
//
// Members may be numbers, enumerations by their numbers, flags, texts, dates ("2024-03-01 18:30:00", or Unix
// seconds), records, and any of these in an std::vector, an std::map or an engine::OrderedMap. A record has
// to be there; an std::optional or an std::shared_ptr stays empty for what isn't. An engine::Value keeps what
// came, and a function in place of a member is given it.
class Field {
 public:
  template <class Member>
  Field(std::string_view key, Member& member, Strays strays = Strays::Refused)
      : _key(key), _member(&member), _read(&ReadInto<Member>) {
    _rules.skipsStrays = strays == Strays::Skipped;
  }
  template <std::invocable<const engine::Value&> Function>
  Field(std::string_view key, Function&& read) : Field(key, read, Strays::Refused) {}
  template <class Member>
  Field(std::string_view key, Member&& member, As how) : Field(key, member, Strays::Refused) {
    (how == As::Optional ? _rules.isOptional : _rules.isDecimalText) = true;
  }
  // A table whose own keys are read here. It has to be there.
  Field(std::string_view key, Fields inner) : _key(key), _inner(inner) {}

 private:
  using Value = engine::Value;
  struct Rules {
    bool isStrict = false, isOptional = false, isDecimalText = false, skipsStrays = false;
  };
  friend void ReadFields(const engine::ValueTable& table, Fields fields);
  friend void ReadStrictly(const engine::ValueTable& table, Fields fields);
  friend void ReadPresent(const engine::ValueTable& table, Fields fields);
  static void ReadAll(const engine::ValueTable& table, Fields fields, Rules ofAll);
  void ReadFrom(const Value* value, Rules ofAll) const;

  template <class Member>
  static void ReadInto(const Value& value, Rules rules, void* member) {
    Read(value, rules, *static_cast<Member*>(member));
  }
  static void Read(const Value& value, Rules rules, int32_t& number);
  static void Read(const Value& value, Rules rules, int64_t& number);
  static void Read(const Value& value, Rules rules, float& number);
  static void Read(const Value& value, Rules rules, double& number);
  static void Read(const Value& value, Rules rules, bool& flag);
  static void Read(const Value& value, Rules rules, std::string& text);
  static void Read(const Value& value, Rules rules, engine::DateTime& date);
  static void Read(const Value& value, Rules rules, engine::ValueTable& table);
  static void Read(const Value& value, Rules, Value& any) { any = value; }
  template <std::invocable<const Value&> Function>
  static void Read(const Value& value, Rules, Function& read) {
    read(value);
  }
  template <class Enum>
  requires std::is_enum_v<Enum>
  static void Read(const Value& value, Rules rules, Enum& member) {
    int32_t number = 0;
    Read(value, rules, number);
    member = Enum(number);
  }
  template <Record T>
  static void Read(const Value& value, Rules, T& record) {
    record.Read(value.AsTable());
  }
  template <class T>
  static void Read(const Value& value, Rules rules, std::optional<T>& optional) {
    optional.reset();
    if (rules.isStrict || Holds<T>(value)) Read(value, rules, optional.emplace(T()));
  }
  template <class T>
  static void Read(const Value& value, Rules rules, std::shared_ptr<T>& shared) {
    shared.reset();
    if (rules.isStrict || Holds<T>(value)) Read(value, rules, *(shared = std::make_shared<T>()));
  }
  template <class T>
  static void Read(const Value& value, Rules rules, std::vector<T>& list) {
    list.clear();
    if (!rules.isStrict && !value.IsList()) return;
    list.reserve(value.Size());
    for (const Value& element : value.AsList())
      if (!IsStray<T>(element, rules)) Read(element, rules, list.emplace_back());
  }
  template <class Map, class T = typename Map::mapped_type>
  static void Read(const Value& value, Rules rules, Map& entries) {
    entries.clear();
    if (!rules.isStrict && !value.IsTable()) return;
    for (auto& [name, element] : value.AsTable()) {
      if (IsStray<T>(element, rules)) continue;
      typename Map::key_type key;
      Read(name, {}, key);
      Read(element, rules, entries[key] = T());
    }
  }

  template <class T>
  static bool Holds(const Value& value) {
    if constexpr (Record<T> || std::same_as<T, engine::ValueTable> || requires { typename T::mapped_type; })
      return value.IsTable();
    else if constexpr (requires(T list) { list.emplace_back(); })
      return value.IsList();
    else
      return !value.IsNone();
  }
  template <class T>
  static bool IsStray(const Value& element, Rules rules) {
    constexpr bool kIsRecord = Record<T> || requires {
      requires Record<typename T::element_type>;
    };
    return kIsRecord && rules.skipsStrays && !element.IsTable();
  }

  std::string_view _key;
  Rules _rules;
  void* _member = nullptr;
  void (*_read)(const Value&, Rules, void*) = nullptr;
  Fields _inner;
};

}  // namespace AshvarKradel::Networking::Http

namespace AshvarKradel {  // records of all features are read with them
using Networking::Http::As;
using Networking::Http::ReadFields;
using Networking::Http::ReadPresent;
using Networking::Http::ReadStrictly;
using Networking::Http::Strays;
}  // namespace AshvarKradel
