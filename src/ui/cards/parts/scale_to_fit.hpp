#pragma once
#include "engine/ui/build.hpp"

namespace zolvek::ui::card {

// A card is laid out once, at one size, and shown as large as its rectangle allows, in its proportions.
class ScaleToFit : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> _content;  // set in the scene

  float Scale() const;
  void OnLayout() override;

 private:
  engine::Routine SharpenAtRest();

  float _shownScale = 0;
  engine::RoutineHandle _sharpening;
};

// Its content has that size: build into it.
ScaleToFit* AddScaleToFit(engine::Parent object, engine::Vector2 size);

}  // namespace zolvek::ui::card
