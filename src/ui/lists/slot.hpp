#pragma once
#include "engine/base/curve.hpp"
#include "ui/lists/carousel_element_displayer.hpp"

namespace zolvek::ui::carousel {

// A fixed place of a slot list, which says how a row looks while it is there. Screens derive their own to add
// what happens when a row arrives.
class Slot : public engine::Component {
 public:
  // set in the scene
  float _scale = 1, _alpha = 1;
  float _animationDuration = 0.26f;
  engine::AnimationCurve _ease = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);

  engine::Ref<CarouselRow> Displayer;
  bool IsAnimating() const { return _move.Running(); }

  virtual void AddDisplayer(CarouselRow* displayer);  // at a set-up
  virtual void ChangeDisplayerOfSlotWithAnimation(CarouselRow* displayer);
  virtual void ChangeDisplayerOfSlotWithoutAnimation(CarouselRow* displayer);

  void OnDisable() override;

 protected:
  float GetEasedProgress(float time) const { return _ease.Evaluate(time); }

 private:
  void Settle(CarouselRow* displayer);
  engine::Routine LerpTranslate(float duration);
  engine::Vector3 Center() const;

  engine::RoutineHandle _move;
};

}  // namespace zolvek::ui::carousel
