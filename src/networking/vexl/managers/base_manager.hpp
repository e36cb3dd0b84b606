#pragma once
#include <map>
#include <string>

#include "engine/object/object.hpp"
#include "networking/vexl/kinds/class_info.hpp"

namespace VEXL {

// Objects by name, and those of their members that may be reached from outside, by "target.member".
// One registry for all managers of the library.
class BaseManager {
 public:
  static std::map<std::string, engine::Ref<IDescribed>> Targets;
  static std::map<std::string, const Member*> Members;

  // With the members that its class allows. A name that is taken changes over to the new target.
  static void AddTarget(const std::string& targetName, IDescribed& newTarget);
  static void RemoveTarget(const std::string& targetName);
  // Any member, allowed or not. The other members of that name stay.
  static void AddMember(const std::string& targetName, IDescribed& targetObject,
                        const std::string& memberName);
  static void RemoveMember(const std::string& targetName, const std::string& memberName);
  static void RemoveMembers(const std::string& targetName);
  static void FillMembers(const std::string& targetName, const IDescribed& target);
};

}  // namespace VEXL
