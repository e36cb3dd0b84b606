#include "extension/debug/f_debug.hpp"

#include "engine/object/scene.hpp"

static constexpr size_t kMaxLine = 10;

void FDebugMgr::AddLog(std::string str) {
  _debugStr.push_back(std::move(str));
  if (_debugStr.size() > kMaxLine) _debugStr.pop_front();
  Changed();
}

void FDebugMgr::ClearLog() {
  _debugStr.clear();
  Changed();
}

std::string FDebugMgr::Text() const {
  std::string text;
  for (size_t i = 0; i < kMaxLine; ++i) {
    if (i > 0) text += '\n';
    if (i < _debugStr.size()) text += _debugStr[i];
  }
  return text;
}

void FDebugMgr::OnCreate() {
  engine::KeepAlive(Owner());
  Owner()->StretchInto(Owner()->Parent());
}

void FDebugMgr::OnGui(engine::ImmediateGui& gui) {
  gui.Label({10, 10, gui.Size().x, gui.Size().y / 2}, Text());
}

namespace FDebug {

void Log(const std::string& str, bool clear) {
  static engine::Ref<FDebugMgr> debugManager;
  if (!debugManager) debugManager = engine::NewSceneObject("FDebugMgr")->Add<FDebugMgr>();
  if (clear) debugManager->ClearLog();
  debugManager->AddLog(str);
}

}  // namespace FDebug
