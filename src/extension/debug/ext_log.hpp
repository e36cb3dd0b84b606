#pragma once
#include <string>
#include <vector>

#include "engine/base/color.hpp"
#include "engine/base/value.hpp"
#include "engine/names.hpp"

struct IDumpable;

// Short ways to the log for a look at something. A context is the object that a line is about.
namespace zolvek::extension::runtime::ExtLog {

std::string TextOf(const engine::Value& value, const engine::SceneObject* context = nullptr);

void Log(const engine::Value& toLog, const engine::SceneObject* context = nullptr);
void Log(const engine::Value& toLog, engine::Color color, const engine::SceneObject* context = nullptr);
void LogIfTimeScaleNotZero(const std::string& message);
void LogIfTimeScaleNotZero(const engine::SceneObject* message);
template <class T>
void LogArray(const std::vector<T>& array) {  // a line each
  for (const T& element : array) Log(element);
}
template <class T>
void LogList(const std::vector<T>& list) {
  LogArray(list);
}

// The object's properties and theirs, a line each, down to the fifth level.
std::string var_dump(const IDumpable& obj, int recursion = 0);

}  // namespace zolvek::extension::runtime::ExtLog
