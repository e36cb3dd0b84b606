#pragma once
#include <vector>

#include "engine/base/color.hpp"
#include "engine/base/math.hpp"

namespace engine {

struct DebugLine {
  Vector3 from, to;
  Color color;
  float duration = 0;     // seconds; 0 is one frame
  bool depthTest = true;  // hidden behind what is nearer
  bool operator==(const DebugLine&) const = default;
};

// Lines that show where things are. Players never see them: they go to whoever records them.
void DrawDebugLine(const DebugLine& line);
void DrawGizmoLine(Vector3 from, Vector3 to);  // for one frame, in the gizmo colour
Color GizmoColor();
void SetGizmoColor(Color color);

// Keeps the lines drawn while it lives; the last one made gets them.
class DebugLineRecorder {
 public:
  DebugLineRecorder();
  ~DebugLineRecorder();
  DebugLineRecorder(const DebugLineRecorder&) = delete;
  std::vector<DebugLine> _debug, _gizmos;

 private:
  DebugLineRecorder* _before;
};

}  // namespace engine
