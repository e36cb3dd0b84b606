/*
 * Plays a way in and a way out on one clock, with a flag for each to tell which is under way.
 * AnimateIn starts the first; at its end OnUpdate either goes straight on to AnimateOut or stops
 * and waits for that call. The noted start is kept through the way in and forgotten after the way
 * out, so the next sequence notes it anew.
 */
#include "ui/animation/animate_base_in_out.hpp"

#include "ui/animation/ease.hpp"

namespace zolvek::extension::runtime::ui::animate {

// _easeOut can copy _easeIn because _easeIn is declared first.
AnimateBaseInOut::AnimateBaseInOut() : _easeIn(ease::InOut()), _easeOut(_easeIn) {
  StartDisabled();
}

void AnimateBaseInOut::Build() {
  SetEnabled(false);
  _isAnimatingIn = _isAnimatingOut = false;
}

void AnimateBaseInOut::SetupEvent(engine::Callback<> animationEndIn, engine::Callback<> animationEndOut,
                                  engine::Callback<> animationCanceledIn,
                                  engine::Callback<> animationCanceledOut) {
  _animationEndIn = std::move(animationEndIn);
  _animationEndOut = std::move(animationEndOut);
  _animationCanceledIn = std::move(animationCanceledIn);
  _animationCanceledOut = std::move(animationCanceledOut);
}

void AnimateBaseInOut::AnimateIn(bool autoOut) {
  _autoOut = autoOut;
  if (!_isBuilded) Build();
  if (_chrono.IsRunning()) ResetAnimation(false);
  _chrono.StartChrono(_timeAnimationIn);
  SetEnabled(true);
  _isAnimatingIn = true;
  _isAnimatingOut = false;  // a way out may have run out of time unseen
}

void AnimateBaseInOut::AnimateOut() {
  if (!_isBuilded) Build();
  // Called while the object still stands where the way in left it, even halfway, and before the
  // clock restarts.
  ApplyTransitionChange();
  _isAnimatingIn = false;
  _chrono.StartChrono(_timeAnimationOut);
  SetEnabled(true);
  _isAnimatingOut = true;
}

void AnimateBaseInOut::AnimateOutFromStart() {
  if (!_isBuilded) Build();
  if (_chrono.IsRunning()) ResetAnimation(false);
  // Must come before AnimateOut, which notes the present state as the beginning of the way out.
  SetToLastFrame();
  _autoOut = true;
  AnimateOut();
}

void AnimateBaseInOut::ResetAnimation(bool canCancel) {
  _chrono.Reset();
  SetEnabled(false);
  bool wasIn = _isAnimatingIn, wasOut = _isAnimatingOut;
  _isAnimatingIn = _isAnimatingOut = false;
  if (!canCancel) return;
  if (wasIn) return _animationCanceledIn();
  if (!wasOut) return;
  _isBuilded = false;
  _animationCanceledOut();
}

// A callback may start the next animation; that one is left alone.
void AnimateBaseInOut::OnUpdate() {
  bool ends = _chrono.IsFinished();
  if (_isAnimatingIn) {
    DoActionIn();
    if (!ends) return;
    // Cleared before the callback: IsAnimating is then true only if the callback started
    // something.
    _isAnimatingIn = false;
    _animationEndIn();
    if (IsAnimating()) return;
    if (_autoOut)
      AnimateOut();
    else
      StopSequence();
  } else if (_isAnimatingOut) {
    DoActionOut();
    if (!ends) return;
    _isAnimatingOut = false;
    _animationEndOut();
    if (IsAnimating()) return;
    _isBuilded = false;
    StopSequence();
  }
}

void AnimateBaseInOut::StopSequence() {
  if (_shouldResetOnOut) ResetAnimateAtEnd();
  SetEnabled(false);
  _chrono.Reset();
}

}  // namespace zolvek::extension::runtime::ui::animate
