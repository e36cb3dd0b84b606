#include "inhouse/commands/command_manager.hpp"

#include "networking/vexl/ulog.hpp"

namespace VEXL {

using engine::Value;

static void Complain(const std::string& what, ULogType type = ULogType::Warning) {
  ULog::Log("CommandManager:Execute:" + what, type);
}

Value CommandManager::Execute(const UCommand& command) {
  if (!TargetExists(command.target)) {
    Complain("Target Not Find " + command.target);
    return {};
  }
  auto found = Members.find(command.target + "." + command.member);
  if (found == Members.end()) {
    LogMissingMember(command);
    return {};
  }
  const Member& member = *found->second;
  try {
    if (member.call) return member.call(*Targets.at(command.target), command.parameters);
    member.set(*Targets.at(command.target), command.value);
  } catch (const std::exception& error) {
    Complain(std::string(member.call ? "Method \n" : "Error \n") + error.what(), ULogType::Error);
  }
  return {};
}

void CommandManager::LogMissingMember(const UCommand& command) const {
  for (auto& [key, member] : Members) Complain("Member " + key + ":" + member->name);
  Complain("Member Not Find " + command.member);
}

Value CommandManager::Execute(int32_t commandId) {
  if (CommandExists(commandId)) return Execute(UCommand(_commands->at(commandId)));  // it may remove itself
  Complain("Command id " + std::to_string(commandId) + " Not Find ");
  return {};
}

engine::ValueList CommandManager::Execute(const std::vector<UCommand>& inCommand) {
  engine::ValueList results;
  for (const UCommand& command : inCommand) results.push_back(Execute(command));
  return results;
}

engine::ValueList CommandManager::Execute(const std::vector<int32_t>& inCommandIds) {
  engine::ValueList results;
  for (int32_t id : inCommandIds) results.push_back(Execute(id));
  return results;
}

}  // namespace VEXL
