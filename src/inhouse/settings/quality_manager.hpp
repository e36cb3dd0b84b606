#pragma once
#include "inhouse/settings/options_manager.hpp"

namespace VEXL {

struct IQualityPlugin : IVexlPlugin {};

// Levels of quality, each a set of settings. What the user has set holds on every level.
class QualityManager : public Manager<QualityManager> {
 public:
  engine::OrderedMap<std::string, Settings> GameQuality;  // by the levels' names
  Settings UserQuality;

  static QualityManager& GetInctance() { return Instance(); }
  bool TargetExists(const std::string& targetName) const { return BaseManager().TargetExists(targetName); }

  void SetQualityNames(std::vector<std::string> names) { _qualityNames = std::move(names); }
  void SetNextQuality() { Step(1); }
  void SetPreviosQuality() { Step(-1); }
  void SetQuality(const std::string& lsoName);  // the next step goes on from where the last one led
  void ClearUserQuality() { UserQuality.clear(); }
  void ApplyQuality(const Settings& qset);
  void ApplyQuality(const UValue& uValue) { WriteSetting(uValue); }

 private:
  void Step(int by);

  std::vector<std::string> _qualityNames;
  int _currentQualityKey = 0;
};

}  // namespace VEXL
