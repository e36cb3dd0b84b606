#include "modes/achievements/report_progress_failure_security.hpp"

#include "engine/base/log.hpp"
#include "engine/routine/clock.hpp"

namespace zolvek::system::achievement {

void ReportProgressFailureSecurity::UpdateWaitTime() {
  _waited += engine::Now().realDelta;
  if (_hasLastReportSucceeded) {
    _wait = INITIAL_TIME_BEFORE_RECHECK;
  } else if (_reportedFailVersionNumber == _currentReportVersionNumber) {
    ++_currentReportVersionNumber;
    _waited = 0;
    _wait *= 2;
  }
}

void ReportProgressFailureSecurity::AchievementHasSucceedToReportProgress(bool success,
                                                                          uint32_t versionNumber) {
  _hasLastReportSucceeded = success;
  if (success) return;
  engine::LogError(
      "Fail to report progress for an achievement. Version number for reporting vs current version number : "
      "'" +
      std::to_string(versionNumber) + " vs '" + std::to_string(_currentReportVersionNumber));
  _reportedFailVersionNumber = versionNumber;
}

}  // namespace zolvek::system::achievement
