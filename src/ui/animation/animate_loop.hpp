#pragma once
#include "ui/animation/animate_base.hpp"

namespace zolvek::extension::runtime::ui::animate {

// Plays an animation again and again, with a pause between.
class AnimateLoop final : public engine::Component {
 public:
  // set in the scene
  engine::Ref<AnimateBase> _animateBase;
  bool _playOnAwake = false;
  float _timeBetweenAnimation = 1;  // seconds

  AnimateLoop() { StartDisabled(); }
  void Animate();
  void ResetAnimation();
  bool IsAnimating() const { return _isAnimating; }
  void OnCreate() override;
  void OnUpdate() override;

 private:
  void Pause();

  time::FrequencyChrono _timerBetweenAnimation;
  bool _isAnimating = false;
};

}  // namespace zolvek::extension::runtime::ui::animate
