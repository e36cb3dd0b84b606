/*
 * Hands each drawn line to the recorder made last, and drops it when there is none.
 */
#include "engine/world/debug_lines.hpp"

namespace engine {

static DebugLineRecorder* recorder = nullptr;
static Color gizmoColor;

void DrawDebugLine(const DebugLine& line) {
  if (recorder) recorder->_debug.push_back(line);
}
void DrawGizmoLine(Vector3 from, Vector3 to) {
  if (recorder) recorder->_gizmos.push_back({from, to, gizmoColor});
}
Color GizmoColor() {
  return gizmoColor;
}
void SetGizmoColor(Color color) {
  gizmoColor = color;
}

DebugLineRecorder::DebugLineRecorder() : _before(recorder) {
  recorder = this;
}
// Recorders must end in the reverse order of their making, or this brings back one that is already
// gone.
DebugLineRecorder::~DebugLineRecorder() {
  recorder = _before;
}

}  // namespace engine
