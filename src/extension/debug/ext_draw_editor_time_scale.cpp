#include "extension/debug/ext_draw_editor_time_scale.hpp"

#include <vector>

#include "engine/world/debug_lines.hpp"
#include "extension/debug/ext_draw_guizmos.hpp"
#include "extension/time/frequency_cool_down.hpp"

namespace zolvek::time {

using engine::Color;
using engine::Vector3;

namespace {

struct CoolDownWrapperSphere {
  Vector3 Position;
  ::engine::Color Color;
  float Radius = 1, Time = 1;
  FrequencyCoolDown CoolDown{};

  bool IsSameStats(const CoolDownWrapperSphere& other) const {
    return AreClose(Position, other.Position) && AreClose(Color, other.Color) && Radius == other.Radius &&
           Time == other.Time;
  }
  void Draw() const { extension::runtime::ExtDrawGuizmos::DebugWireSphere(Position, Color, Radius, 0, true); }
};

struct CoolDownWrapperLine {
  Vector3 PositionA, PositionB;
  ::engine::Color Color;
  float Time = 1;
  FrequencyCoolDown CoolDown{};

  bool IsSameStats(const CoolDownWrapperLine& other) const {
    return AreClose(PositionA, other.PositionA) && AreClose(PositionB, other.PositionB) &&
           AreClose(Color, other.Color) && Time == other.Time;
  }
  void Draw() const { engine::DrawDebugLine({PositionA, PositionB, Color}); }
};

}  // namespace

static std::vector<CoolDownWrapperSphere> coolDowns;
static std::vector<CoolDownWrapperLine> coolDownsLine;

template <class Shape>
static void UpdateOrAddCoolDown(std::vector<Shape>& shapes, const Shape& wanted) {
  size_t i = 0;
  while (i < shapes.size() && !shapes[i].IsSameStats(wanted)) ++i;
  if (i == shapes.size()) shapes.push_back(wanted);
  shapes[i].CoolDown.StartCoolDown(wanted.Time);
}

template <class Shape>
static void UpdateAllCoolDown(std::vector<Shape>& shapes) {
  std::erase_if(shapes, [](Shape& shape) { return shape.CoolDown.IsFinished(true); });
  for (const Shape& shape : shapes) shape.Draw();
}

void ExtDrawEditorTimeScale::DebugWireSphere(Vector3 position, Color color, float radius, float time) {
  UpdateOrAddCoolDown(coolDowns, {position, color, radius, time});
}
void ExtDrawEditorTimeScale::DebugLine(Vector3 positionA, Vector3 positionB, Color color, float time) {
  UpdateOrAddCoolDown(coolDownsLine, {positionA, positionB, color, time});
}
void ExtDrawEditorTimeScale::DebugLine(Vector3 positionA, Vector3 direction, float size, Color color,
                                       float time) {
  DebugLine(positionA, positionA + direction * size, color, time);
}

void ExtDrawEditorTimeScale::ClearGuizmos() {
  coolDowns.clear();
  coolDownsLine.clear();
}
void ExtDrawEditorTimeScale::CLearColor(Color color) {
  auto hasColor = [=](const auto& shape) { return AreClose(shape.Color, color); };
  std::erase_if(coolDowns, hasColor);
  std::erase_if(coolDownsLine, hasColor);
}

void ExtDrawEditorTimeScale::OnUpdate() {
  UpdateAllCoolDown(coolDowns);
  UpdateAllCoolDown(coolDownsLine);
}

}  // namespace zolvek::time
