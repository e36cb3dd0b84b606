#pragma once
#include "engine/base/ordered_map.hpp"
#include "inhouse/commands/models.hpp"
#include "inhouse/manager.hpp"
#include "networking/vexl/managers/base_manager.hpp"

namespace VEXL {

using Settings = engine::OrderedMap<std::string, UValue>;  // by their labels

// Writes a setting into its member of the shared registry. False when the target is there, but not the
// member.
bool WriteSetting(const UValue& setting);

// The default options, and those that the user has set. A label that neither knows throws.
class OptionsManager : public Manager<OptionsManager> {
 public:
  Settings DefaultOptions, UserOptions;

  bool TargetExists(const std::string& targetName) const { return BaseManager().TargetExists(targetName); }
  const UValue& GetOption(const std::string& valueLabel) const;
  const engine::Value& GetOptionsValue(const std::string& valueLabel) const {
    return GetOption(valueLabel).value;
  }
  Settings GetOptions() const;
  Settings GetChangedOptions() const;

  void SetOptionsValue(const std::string& label, engine::Value val);
  void ResetChanged();

  void ApplyOptions();
  void ApplyOptions(const Settings& inOptions);  // but for those that the user has set
  void ApplyOptions(const UValue& optionValue);
};

}  // namespace VEXL
