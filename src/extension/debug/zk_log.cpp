#include "extension/debug/zk_log.hpp"

#include "engine/base/log.hpp"
#include "engine/platform/platform.hpp"
#include "extension/debug/ext_log.hpp"

namespace ZKLog {

static void Write(engine::LogLevel level, const engine::Value& log, const engine::SceneObject* context) {
  if (engine::Platform::Current().IsDebugBuild())
    engine::Log(level, zolvek::extension::runtime::ExtLog::TextOf(log, context));
}

void Log(const engine::Value& log, const engine::SceneObject* context) {
  Write(engine::LogLevel::Info, log, context);
}
void LogWarning(const engine::Value& log, const engine::SceneObject* context) {
  Write(engine::LogLevel::Warning, log, context);
}
void LogError(const engine::Value& log, const engine::SceneObject* context) {
  Write(engine::LogLevel::Error, log, context);
}

}  // namespace ZKLog
