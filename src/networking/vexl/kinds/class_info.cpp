#include "networking/vexl/kinds/class_info.hpp"

#include "engine/base/number_text.hpp"
#include "networking/vexl/kinds/typed_collections.hpp"

namespace VEXL {

using engine::Value;
using engine::ValueList;
using engine::ValueTable;

IDescribed::~IDescribed() = default;
Record::~Record() = default;

TypedList::TypedList(std::string elementType, ValueList elements)
    : elementType(std::move(elementType)), elements(std::move(elements)) {}
TypedDictionary::TypedDictionary(std::string keyType, std::string valueType, ValueTable entries)
    : keyType(std::move(keyType)), valueType(std::move(valueType)), entries(std::move(entries)) {}

const Member* ClassInfo::Find(std::string_view member) const {
  auto found =
      std::find_if(members.begin(), members.end(), [&](const Member& one) { return one.name == member; });
  return found == members.end() ? nullptr : &*found;
}

std::string_view ClassInfo::SimpleName() const {
  return std::string_view(name).substr(name.rfind('.') + 1);
}

bool SetMember(IDescribed& target, std::string_view name, const Value& value) {
  const Member* member = target.Class().Find(name);
  if (!member || !member->set) return false;
  member->set(target, value);
  return true;
}

static void Apply(IDescribed& target, const std::string& name, const Value& value) {
  const Member* member = target.Class().Find(name);
  if (!member || member->kind != Member::Kind::Method) {
    SetMember(target, name, value);
    return;
  }
  auto* arguments = value.Object<TypedArray>();
  member->call(target, arguments ? arguments->elements : ValueList{value});
}

void HashtableToObject(const ValueTable& table, IDescribed& target) {
  for (auto& [key, value] : table) Apply(target, engine::TextForm(key), value);
}

void HashtableToObject(const ValueTable& table, IDescribed& target, const std::vector<std::string>& order) {
  for (const std::string& name : order)
    if (const Value* value = table.Find(std::string_view(name))) Apply(target, name, *value);
}

}  // namespace VEXL
