/*
 * Restarts an animation after a pause: the animation's end calls Pause, which enables this
 * component just to wait out the timer. An animation with its own _loop set never reports an end,
 * so the pause would never begin.
 */
#include "ui/animation/animate_loop.hpp"

namespace zolvek::extension::runtime::ui::animate {

void AnimateLoop::OnCreate() {
  if (_playOnAwake) Animate();
}

void AnimateLoop::Animate() {
  _animateBase->Animate({this, &AnimateLoop::Pause});
  SetEnabled(false);
  _isAnimating = true;
}

void AnimateLoop::Pause() {
  SetEnabled(true);
  _timerBetweenAnimation.StartChrono(_timeBetweenAnimation);
}

void AnimateLoop::OnUpdate() {
  if (!_isAnimating) return SetEnabled(false);
  if (_timerBetweenAnimation.IsFinished(true)) Animate();
}

void AnimateLoop::ResetAnimation() {
  _animateBase->ResetAnimation(false);
  _timerBetweenAnimation.Reset();
  _isAnimating = false;
  SetEnabled(false);
}

}  // namespace zolvek::extension::runtime::ui::animate
