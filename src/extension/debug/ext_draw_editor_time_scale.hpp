#pragma once
#include "engine/base/color.hpp"
#include "engine/object/component.hpp"

namespace zolvek::time {

// Debug spheres and lines that stay for some seconds of game time, so that they stand still with the game.
// Showing one again with the same settings keeps it longer. They are drawn while a scene holds this
// component.
class ExtDrawEditorTimeScale : public engine::Component {
 public:
  static void DebugWireSphere(engine::Vector3 position, engine::Color color, float radius, float time);
  static void DebugLine(engine::Vector3 positionA, engine::Vector3 positionB, engine::Color color,
                        float time);
  static void DebugLine(engine::Vector3 positionA, engine::Vector3 direction, float size, engine::Color color,
                        float time);
  static void ClearGuizmos();
  static void CLearColor(engine::Color color);

  void OnUpdate() override;
};

}  // namespace zolvek::time
