#include "networking/vexl/kinds/types.hpp"

#include <strings.h>

#include <deque>
#include <map>

#include "networking/vexl/kinds/class_info.hpp"
#include "networking/vexl/kinds/plain_kinds.hpp"
#include "networking/vexl/uerror.hpp"

namespace VEXL {

using Types = std::map<std::string, const ClassInfo*, std::less<>>;

static Types BuiltIn() {
  static std::deque<ClassInfo> classes{
      {"object", typeid(engine::Value)},   {"boolean", typeid(bool)},
      {"int32", typeid(int32_t)},          {"float32", typeid(float)},
      {"text", typeid(std::string)},       {"date", typeid(engine::DateTime)},
      {"list", typeid(engine::ValueList)}, {"hashtable", typeid(engine::ValueTable)}};
  for (const PlainKind& kind : PlainKinds()) classes.push_back({kind.name, kind.type});
  Types types;
  for (const ClassInfo& built : classes) types[built.name] = &built;
  types[UError().Class().name] = &UError().Class();
  return types;
}

static Types& AllTypes() {
  static Types types = BuiltIn();
  return types;
}

const ClassInfo* FindType(std::string_view name) {
  const Types& types = AllTypes();
  if (auto exact = types.find(name); exact != types.end()) return exact->second;
  for (auto& [known, type] : types)
    if (known.size() == name.size() && strncasecmp(known.data(), name.data(), name.size()) == 0) return type;
  return nullptr;
}

void RegisterType(const ClassInfo& type) {
  AllTypes()[type.name] = &type;
}

}  // namespace VEXL
