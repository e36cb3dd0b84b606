#include "extension/debug/fps_display.hpp"

#include <cmath>

#include "engine/object/scene_object.hpp"
#include "extension/time/time_editor.hpp"

namespace zolvek::time {

static constexpr float kTimeBetweenChange = 0.1f;

void FPSDisplay::OnCreate() {
  Owner()->StretchInto(Owner()->Parent());
  _untilChange.StartCoolDown(kTimeBetweenChange, true);
}

void FPSDisplay::OnUpdate() {
  _deltaTime += (TimeEditor::unscaledDeltaTime() - _deltaTime) * 0.1f;
  if (_untilChange.IsRunning() || _deltaTime <= 0) return;
  _untilChange.StartCoolDown(kTimeBetweenChange, true);
  auto whole = [](float number) { return std::to_string(std::lround(number)); };
  Change(_fpsDisplay, whole(1 / _deltaTime) + " fps (" + whole(_deltaTime * 1000) + ")");
}

void FPSDisplay::OnGui(engine::ImmediateGui& gui) {
  gui.Label({10, 10, 600, 100}, _fpsDisplay, {.size = 50});
}

}  // namespace zolvek::time
