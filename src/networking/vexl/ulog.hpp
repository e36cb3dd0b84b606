#pragma once
#include <atomic>
#include <string>

namespace VEXL {

enum class ULogType { Log, Warning, Error };

// The library's own debug log. Silent until it is switched on; then every line is an ordinary one.
struct ULog {
  static std::atomic<bool> UseDebug;
  static void Log(std::string message, ULogType type = ULogType::Log);
};

}  // namespace VEXL
