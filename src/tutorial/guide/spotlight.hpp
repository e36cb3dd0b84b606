#pragma once
#include <optional>
#include <vector>

#include "engine/ui/graphic.hpp"

namespace zolvek::ui::popup {

// What a speech is about.
using Subject = std::vector<engine::Ref<engine::SceneObject>>;

// Around all of it that is shown, in the world.
std::optional<engine::Rect> BoundsOf(const Subject& subject);

// Dims the screen in its colour, but for one place. Without one, it glows in the middle.
class Spotlight : public engine::Graphic {
 public:
  static constexpr float kMargin = 16;  // of light around the place

  void ShineOn(std::optional<engine::Rect> place) { Change(_place, place); }  // in the world
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  std::optional<engine::Rect> _place;
};

}  // namespace zolvek::ui::popup
