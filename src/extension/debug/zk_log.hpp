#pragma once
#include "engine/base/value.hpp"
#include "engine/names.hpp"

// Log lines of debug builds; other builds write nothing.
namespace ZKLog {

void Log(const engine::Value& log, const engine::SceneObject* context = nullptr);
void LogWarning(const engine::Value& log, const engine::SceneObject* context = nullptr);
void LogError(const engine::Value& log, const engine::SceneObject* context = nullptr);

}  // namespace ZKLog
