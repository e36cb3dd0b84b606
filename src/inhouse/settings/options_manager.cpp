/*
 * Puts the user's options before the defaults and writes them into registered members. Lookups and
 * merges prefer UserOptions, and each form of ApplyOptions ends in WriteSetting.
 */
#include "inhouse/settings/options_manager.hpp"

#include "inhouse/commands/compare_manager.hpp"
#include "networking/vexl/ulog.hpp"

namespace VEXL {

bool WriteSetting(const UValue& setting) {
  MemberRegistry& registry = BaseManager();
  // A missing target counts as success, so its settings are passed over without a line in the log.
  if (!registry.TargetExists(setting.target)) return true;
  auto found = registry.Members.find(setting.target + "." + setting.member);
  if (found == registry.Members.end()) return false;
  // A method is not written to, yet still counts as done.
  if (found->second->kind != Member::Kind::Method)
    found->second->set(*registry.Targets.at(setting.target), setting.value);
  return true;
}

const UValue& OptionsManager::GetOption(const std::string& valueLabel) const {
  return (UserOptions.contains(valueLabel) ? UserOptions : DefaultOptions).at(valueLabel);
}

Settings OptionsManager::GetOptions() const {
  Settings all = UserOptions;
  // Labels taken from the user are already there, and try_emplace leaves them alone.
  for (auto& [label, option] : DefaultOptions) all.try_emplace(label, option);
  return all;
}

Settings OptionsManager::GetChangedOptions() const {
  Settings changed;
  for (auto& [label, option] : UserOptions)
    if (option.changed) changed.try_emplace(label, option);
  return changed;
}

void OptionsManager::SetOptionsValue(const std::string& label, engine::Value val) {
  // The first change copies the default into UserOptions, so DefaultOptions stays as it was.
  // GetOption throws for an unknown label before anything is inserted.
  UValue& option = UserOptions.try_emplace(label, GetOption(label).GetCopy()).first->second;
  option.value = std::move(val);
  const UValue* byDefault = DefaultOptions.Find(label);
  if (!byDefault || !AreEqual(option.value, byDefault->value)) option.changed = true;
}

void OptionsManager::ResetChanged() {
  for (auto& [label, option] : UserOptions) option.changed = false;
}

void OptionsManager::ApplyOptions() {
  ApplyOptions(DefaultOptions);
  ApplyOptions(UserOptions);
}

void OptionsManager::ApplyOptions(const Settings& inOptions) {
  // Compared by address: the user's own table is applied in full, while a copy of it would write
  // nothing.
  for (auto& [label, option] : inOptions)
    if (&inOptions == &UserOptions || !UserOptions.contains(label)) ApplyOptions(option);
}

void OptionsManager::ApplyOptions(const UValue& optionValue) {
  if (!WriteSetting(optionValue))
    ULog::Log("ApplyOptions -2 " + optionValue.member + " : " + std::to_string(BaseManager().Members.size()));
}

}  // namespace VEXL
