#pragma once
#include "inhouse/commands/model_table.hpp"
#include "inhouse/commands/models.hpp"
#include "inhouse/manager.hpp"
#include "networking/vexl/managers/base_manager.hpp"

namespace VEXL {

// Runs commands on the objects that are registered with it. What goes wrong is logged and gives no result.
class CommandManager : public Manager<CommandManager>, public MemberRegistry {
 public:
  void AddCommand(const UCommand& newCommand) { _commands->insert_or_assign(newCommand.id, newCommand); }
  void AddCommands(SharedTable<int32_t, UCommand> newCommands, bool replace) {
    AddModels(_commands, std::move(newCommands), replace);
  }
  bool CommandExists(int32_t commandId) const { return _commands->contains(commandId); }
  void RemoveCommand(int32_t commandId) { _commands->erase(commandId); }

  engine::Value Execute(const UCommand& command);  // what a method returns
  engine::Value Execute(int32_t commandId);
  engine::ValueList Execute(const std::vector<UCommand>& inCommand);
  engine::ValueList Execute(const std::vector<int32_t>& inCommandIds);

 private:
  void LogMissingMember(const UCommand& command) const;

  SharedTable<int32_t, UCommand> _commands = NoModels<UCommand>();
};

}  // namespace VEXL
