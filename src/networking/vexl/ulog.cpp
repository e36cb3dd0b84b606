#include "networking/vexl/ulog.hpp"

#include "engine/base/log.hpp"

namespace VEXL {

std::atomic<bool> ULog::UseDebug = false;

void ULog::Log(std::string message, ULogType) {
  if (UseDebug) engine::LogInfo(std::move(message));
}

}  // namespace VEXL
