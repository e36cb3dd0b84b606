#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "networking/vexl/kinds/boxed.hpp"

namespace VEXL {

struct ClassInfo;

// An object whose members can be reached by name: those that its class lists, and no others.
struct IDescribed {
  virtual ~IDescribed();
  virtual const ClassInfo& Class() const = 0;
};

// One that travels in messages.
struct Record : engine::ValueObject, IDescribed {
  ~Record() override;
};

// What a class says of a member.
struct MemberMarks {
  bool AccessAllow = false;       // BaseManager registers it on its own
  bool RemoteAllow = false;       // nobody asks yet
  bool SerializeRequire = false;  // nobody asks yet
  bool NotSerialized = false;     // it is read from messages, but not written
};

struct Member {
  enum class Kind { Field, Property, Method } kind;
  std::string name;
  // Each is missing where the member has no such use.
  std::function<engine::Value(const IDescribed&)> get;
  std::function<void(IDescribed&, const engine::Value&)> set;
  std::function<engine::Value(IDescribed&, const engine::ValueList&)> call;
  MemberMarks marks;
};

struct ClassInfo {
  std::string name;  // with its namespace: "VEXL.UError"
  std::type_index type;
  std::vector<Member> members;
  std::function<std::shared_ptr<Record>()> create;  // missing: never made from a message
  std::type_index base = typeid(void);              // the class it derives from, when it says so

  const Member* Find(std::string_view member) const;  // null when absent
  std::string_view SimpleName() const;                // "UError"
};

// ---- members as values

template <class T>
engine::Value ToValue(const T& content) {
  if constexpr (std::is_enum_v<T>)
    return int32_t(content);
  else if constexpr (std::is_constructible_v<engine::Value, const T&>)
    return engine::Value(content);
  else
    return Box(content);
}

template <class T>
T FromValue(const engine::Value& value) {
  if constexpr (std::is_same_v<T, engine::Value>)
    return value;
  else if constexpr (std::is_same_v<T, bool>)
    return value.AsBool();
  else if constexpr (std::is_same_v<T, int32_t> || std::is_enum_v<T>)
    return T(value.AsInt());
  else if constexpr (std::is_same_v<T, float>)
    return value.AsFloat();
  else if constexpr (std::is_same_v<T, std::string>)
    return value.IsNone() ? std::string() : value.AsText();
  else if constexpr (std::is_same_v<T, engine::DateTime>)
    return value.AsDate();
  else
    return Unbox<T>(value);
}

// ---- writing down a class

// static const ClassInfo info = Describe<UError>("VEXL.UError").Field("code", &UError::code);
template <class T>
class Describe {
 public:
  explicit Describe(std::string name) : _info{std::move(name), typeid(T), {}, {}} {
    if constexpr (std::is_base_of_v<Record, T> && std::is_default_constructible_v<T>)
      _info.create = [] { return std::make_shared<T>(); };
  }
  Describe& DerivesFrom(const ClassInfo& base) {
    _info.base = base.type;
    _info.members.insert(_info.members.end(), base.members.begin(), base.members.end());
    return *this;
  }
  template <class Content, class Class>
  Describe& Field(std::string name, Content Class::*field, MemberMarks marks = {}) {
    return Add({Member::Kind::Field,
                std::move(name),
                [=](const IDescribed& object) { return ToValue(Cast(object).*field); },
                [=](IDescribed& object, const engine::Value& value) {
                  Cast(object).*field = FromValue<Content>(value);
                },
                {},
                marks});
  }
  // A null setter makes it read-only.
  template <class Content, class New>
  Describe& Property(std::string name, Content (T::*get)() const, void (T::*set)(New),
                     MemberMarks marks = {}) {
    Member member{Member::Kind::Property, std::move(name), {}, {}, {}, marks};
    member.get = [=](const IDescribed& object) {
      return ToValue<std::remove_cvref_t<Content>>((Cast(object).*get)());
    };
    if (set)
      member.set = [=](IDescribed& object, const engine::Value& value) {
        (Cast(object).*set)(FromValue<std::remove_cvref_t<New>>(value));
      };
    return Add(std::move(member));
  }
  Describe& Method(std::string name, engine::Value (T::*method)(const engine::ValueList&)) {
    return Add({Member::Kind::Method,
                std::move(name),
                {},
                {},
                [=](IDescribed& object, const engine::ValueList& arguments) {
                  return (Cast(object).*method)(arguments);
                },
                {}});
  }
  operator ClassInfo() { return std::move(_info); }

 private:
  static T& Cast(IDescribed& object) { return dynamic_cast<T&>(object); }
  static const T& Cast(const IDescribed& object) { return dynamic_cast<const T&>(object); }
  Describe& Add(Member member) {
    _info.members.push_back(std::move(member));
    return *this;
  }
  ClassInfo _info;
};

// ---- by name

// Writes a field or a property; false when the object has none of that name that can be written.
bool SetMember(IDescribed& target, std::string_view member, const engine::Value& value);

// Gives each entry to the target's member of that name. A method is called, with the value as its argument,
// or with its elements when it is an array. Entries that name nothing are passed over.
void HashtableToObject(const engine::ValueTable& table, IDescribed& target);
void HashtableToObject(const engine::ValueTable& table, IDescribed& target,
                       const std::vector<std::string>& order);

}  // namespace VEXL
