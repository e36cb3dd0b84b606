#include "extension/debug/ext_log.hpp"

#include <stdexcept>

#include "engine/base/log.hpp"
#include "engine/base/number_text.hpp"
#include "engine/object/scene_object.hpp"
#include "extension/debug/dumpable.hpp"
#include "extension/time/time_editor.hpp"

IDumpable::~IDumpable() = default;

namespace zolvek::extension::runtime::ExtLog {

using engine::Color;
using engine::Value;

std::string TextOf(const Value& value, const engine::SceneObject* context) {
  std::string text = engine::TextForm(value);
  if (value.IsList() || value.IsTable()) text = Value::KindName(value.GetKind());
  if (auto* object = value.Object<IDumpable>()) text = object->Text();
  return context ? text + " (" + context->Name() + ")" : text;
}

void Log(const Value& toLog, const engine::SceneObject* context) {
  engine::LogInfo(TextOf(toLog, context));
}

// Null for a colour without a name.
static const char* TransformColorToText(Color color) {
  static constexpr std::pair<Color, const char*> kNames[] = {
      {{1, 0, 0}, "red"},
      {{0, 1, 1}, "cyan"},
      {{0.5f, 0.5f, 0.5f}, "gray"},
      {{1, 0, 1}, "magenta"},
      {{1, 0.92156863f, 0.015686275f}, "yellow"},
      {{0, 0, 0}, "black"},
      {{1, 1, 1}, "white"},
      {{0, 0, 1}, "blue"},
      {{0, 1, 0}, "green"},
  };
  for (auto& [named, name] : kNames)
    if (AreClose(color, named)) return name;
  return nullptr;
}

void Log(const Value& toLog, Color color, const engine::SceneObject* context) {
  const char* name = TransformColorToText(color);
  if (!name) return Log(toLog, context);
  Log("<color='" + std::string(name) + "'>" + TextOf(toLog) + "</color>", context);
}

void LogIfTimeScaleNotZero(const std::string& message) {
  if (time::TimeEditor::timeScale() != 0) Log(message);
}
void LogIfTimeScaleNotZero(const engine::SceneObject* message) {
  LogIfTimeScaleNotZero(message->Name());
}

// ---- dumps

static constexpr int kDepth = 5;

static std::string Line(int depth, const std::string& name, const std::string& value) {
  std::string line;
  for (int i = 1; i < depth; ++i) line += "|   ";
  if (depth > 0) line += "|...";
  return line + name + " = " + value + "\n";
}

static std::string DumpOf(const Value& value, int depth) {
  auto* object = value.Object<IDumpable>();
  return object ? var_dump(*object, depth) : std::string();
}

static void Append(std::string& dump, const std::string& name, const Value& value, int depth) {
  if (value.IsNone()) {
    dump += Line(depth, name, "null");
    return;
  }
  dump += Line(depth, name, value.IsText() ? '"' + value.AsText() + '"' : TextOf(value));
  int number = 0;
  auto appendElement = [&](const Value& element, const std::string& text) {
    dump += Line(depth + 1, name + "[" + std::to_string(number++) + "]", text);
    dump += DumpOf(element, depth + 2);
  };
  if (value.IsList())
    for (const Value& element : value.AsList()) {
      if (element.IsNone()) throw std::invalid_argument("an element without a value");
      appendElement(element, TextOf(element));
    }
  if (value.IsTable())
    for (auto& [key, element] : value.AsTable())
      appendElement(element, "[" + TextOf(key) + ", " + TextOf(element) + "]");
  dump += DumpOf(value, depth + 1);
}

std::string var_dump(const IDumpable& obj, int recursion) {
  std::string dump;
  if (recursion >= kDepth) return dump;
  for (auto& property : obj.Properties()) {
    try {
      Append(dump, property.name, property.read(), recursion);
    } catch (const std::exception&) {
      // one that can't be read must not hide the others
    }
  }
  return dump;
}

}  // namespace zolvek::extension::runtime::ExtLog
