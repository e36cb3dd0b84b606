#pragma once
#include <cstdint>

namespace zolvek::system::achievement {

// The wait between reports that fail: it doubles, until there are no more. Reports that went out together
// share a version number, and count as one failure.
class ReportProgressFailureSecurity {
 public:
  static constexpr float INITIAL_TIME_BEFORE_RECHECK = 1, MAXIMUM_CHECK_TIME = 3600;  // in seconds

  uint32_t CurrentVersionNumber() const { return _currentReportVersionNumber; }
  void UpdateWaitTime();  // each frame
  bool IsWaitTimeOver() const { return _wait < _waited && _wait < MAXIMUM_CHECK_TIME; }
  void AchievementHasSucceedToReportProgress(bool success, uint32_t versionNumber);
  void ResetSecurity() { *this = {}; }

 private:
  bool _hasLastReportSucceeded = false;
  float _wait = INITIAL_TIME_BEFORE_RECHECK, _waited = INITIAL_TIME_BEFORE_RECHECK;
  uint32_t _reportedFailVersionNumber = 0, _currentReportVersionNumber = 1;
};

}  // namespace zolvek::system::achievement
