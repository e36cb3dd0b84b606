#pragma once
#include "engine/ui/build.hpp"
#include "engine/ui/shape.hpp"

namespace skin {

// A prize arrives: light breaks out behind it, sparks fly, and it springs into place. The rays stay, still.
class Glory final : public engine::Graphic {
 public:
  // For SetColor: a common prize, a rare one, the rarest.
  static constexpr engine::Color kGold = engine::Rgb(0xFFC24D), kAzure = engine::Rgb(0x5CD2FF),
                                 kViolet = engine::Rgb(0xC77DFF);

  engine::Ref<engine::SceneObject> _prize;  // set in the scene

  Glory();
  void Play();
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  engine::Routine Shine();

  float _time = 1;  // 0 to 1
  engine::RoutineHandle _shining;
};

// Make it before the prize. The rays are as wide as the place, and the sparks fly further.
Glory* MakeGlory(engine::Parent parent, const engine::Place& place);

// The ground for what is revealed.
void NightSky(engine::Painter& painter, engine::Rect r, engine::State);

}  // namespace skin
