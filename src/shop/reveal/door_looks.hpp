#pragma once
#include <optional>

#include "engine/ui/shape.hpp"

namespace zolvek::ui::popupCardKeep {

inline constexpr float kDoorsHold = 0.45f;  // the part of their opening in which they hardly move

// Felt in brass, each with its half of the medal.
void LeftDoor(engine::Painter&, engine::Rect, engine::State);
void RightDoor(engine::Painter&, engine::Rect, engine::State);
void RisingStar(engine::Painter&, engine::Rect, engine::State);
void Glare(engine::Painter&, engine::Rect, engine::State);  // what is left of that star

void DrawDoorMedal(engine::Painter& painter, engine::Vector2 center);
// Specks of light that fly toward a circle around the origin.
void DrawMotes(engine::Painter& painter, float time, float radius, engine::Color color);

// Over the shut doors: light gathers in the medal for as long as it takes, then breaks through the seam.
class DoorLight final : public engine::Graphic {
 public:
  DoorLight();
  void Gather();
  void BreakOut(float seconds);
  void GoOut() { SetEnabled(false); }

  void OnUpdate() override;
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  float _time = 0;  // since they shut
  std::optional<float> _breaksAt;
  float _breakSeconds = 0;
};

}  // namespace zolvek::ui::popupCardKeep
