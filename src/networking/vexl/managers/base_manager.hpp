#pragma once
#include <map>
#include <string>

#include "engine/object/object.hpp"
#include "networking/vexl/kinds/class_info.hpp"

namespace VEXL {

// Objects by name, and those of their members that may be reached from outside, by "target.member".
class MemberRegistry {
 public:
  std::map<std::string, engine::Ref<IDescribed>> Targets;
  std::map<std::string, const Member*> Members;

  // With the members that its class allows. A name that is taken changes over to the new target.
  void AddTarget(const std::string& targetName, IDescribed& newTarget);
  void RemoveTarget(const std::string& targetName);
  // Any member, allowed or not. The other members of that name stay.
  void AddMember(const std::string& targetName, IDescribed& targetObject, const std::string& memberName);
  void RemoveMember(const std::string& targetName, const std::string& memberName);
  void RemoveMembers(const std::string& targetName);
  void FillMembers(const std::string& targetName, const IDescribed& target);
  bool TargetExists(const std::string& targetName) const { return Targets.contains(targetName); }

 private:
  void Put(const std::string& targetName, const Member& member);
};

MemberRegistry& BaseManager();  // the one that the library's managers share

}  // namespace VEXL
