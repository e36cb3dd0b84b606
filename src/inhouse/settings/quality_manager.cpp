/*
 * Steps through the named quality levels and applies one, leaving out settings that the user has
 * overridden.
 */
#include "inhouse/settings/quality_manager.hpp"

namespace VEXL {

void QualityManager::Step(int by) {
  int count = int(_qualityNames.size());
  if (count == 0) return;
  // Adding count keeps the remainder from going negative: with 3 levels, one step back from 0
  // gives 2.
  _currentQualityKey = (_currentQualityKey + by + count) % count;
  SetQuality(_qualityNames[_currentQualityKey]);
}

void QualityManager::SetQuality(const std::string& lsoName) {
  ApplyQuality(GameQuality.at(lsoName));
  ApplyQuality(UserQuality);
}

void QualityManager::ApplyQuality(const Settings& qset) {
  for (auto& [label, setting] : qset)
    if (&qset == &UserQuality || !UserQuality.contains(label)) ApplyQuality(setting);
}

}  // namespace VEXL
