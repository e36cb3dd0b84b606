#include "networking/vexl/managers/base_manager.hpp"

#include "networking/vexl/ulog.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

namespace VEXL {

static std::string Key(const std::string& target, const std::string& member) {
  return target + "." + member;
}

void MemberRegistry::Put(const std::string& targetName, const Member& member) {
  std::string key = Key(targetName, member.name);
  if (!Members.emplace(key, &member).second)
    throw VexlExceptions("the member " + key + " is registered already");
}

void MemberRegistry::AddTarget(const std::string& targetName, IDescribed& newTarget) {
  if (Targets.count(targetName)) RemoveMembers(targetName);
  Targets[targetName] = &newTarget;
  FillMembers(targetName, newTarget);
}

void MemberRegistry::RemoveTarget(const std::string& targetName) {
  if (Targets.erase(targetName)) RemoveMembers(targetName);
}

void MemberRegistry::AddMember(const std::string& targetName, IDescribed& targetObject,
                               const std::string& memberName) {
  Targets[targetName] = &targetObject;
  const ClassInfo& type = targetObject.Class();
  if (const Member* member = type.Find(memberName))
    Put(targetName, *member);
  else
    ULog::Log("Member " + memberName + " not find in " + targetName + " (" + type.name + ")");
}

void MemberRegistry::RemoveMember(const std::string& targetName, const std::string& memberName) {
  Members.erase(Key(targetName, memberName));
}

void MemberRegistry::RemoveMembers(const std::string& targetName) {
  std::erase_if(Members, [&](auto& entry) { return entry.first == Key(targetName, entry.second->name); });
}

void MemberRegistry::FillMembers(const std::string& targetName, const IDescribed& target) {
  for (const Member& member : target.Class().members)
    if (member.marks.AccessAllow && member.get && member.set) Put(targetName, member);
}

MemberRegistry& BaseManager() {
  static MemberRegistry shared;
  return shared;
}

}  // namespace VEXL
