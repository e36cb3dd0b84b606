#pragma once
#include <string>
#include <string_view>

namespace VEXL {

struct ClassInfo;

// The class that a message names, exactly or else whatever the case of its letters; null when it is none that
// messages may name. The built-in ones ("int32", "text", "object", "Vector3", ...) have no members.
const ClassInfo* FindType(std::string_view name);

// From now on messages may hold records of this class.
void RegisterType(const ClassInfo& type);  // of a record; lives as long as the process

}  // namespace VEXL
