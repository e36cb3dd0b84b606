/*
 * Runs one timed change on two clocks, one for the delay and one for the change itself. Animate
 * stores the callbacks, notes the start if none is noted yet, and enables the component. OnUpdate
 * then draws until the main clock finishes, and either plays again or ends. AnimateKind does the
 * drawing by capture, apply and restore, all tied to _isBuilded: while that is false there is no
 * start to go back to.
 */
#include "ui/animation/animate_base.hpp"

#include "engine/base/random.hpp"
#include "engine/object/scene_object.hpp"
#include "ui/animation/ease.hpp"

namespace zolvek::extension::runtime::ui::animate {

AnimateBase::AnimateBase() : _ease(ease::InOut()) {
  StartDisabled();
}

std::string AnimateBase::ToString() const {
  return Owner()->Name() + " (animation) " + _animationDescription;
}

void AnimateBase::Build() {
  SetEnabled(false);
  _isAnimating = false;
}

void AnimateBase::Animate(engine::Callback<> animationEnd, engine::Callback<> animationCanceled) {
  if (!GetLife()->object) return;
  if (!_isBuilded) Build();
  _animationEnd = std::move(animationEnd);
  _animationCanceled = std::move(animationCanceled);

  // Some kinds forget their start when they go back to it; this play still needs it for its own end.
  const bool built = _isBuilded, waits = _timeAnimationBefore > 0;
  if (_chrono.IsRunning()) ResetAnimation(false);
  // OnUpdate draws nothing during the delay, so the first frame is put up here.
  if (waits) SetToFirstFrame();
  _isBuilded = built;

  _before.Reset();
  _chrono.Reset();
  if (waits)
    Start(_before, _timeAnimationBefore);
  else
    Start(_chrono, _timeAnimation);
  SetEnabled(true);
  _isAnimating = true;
}

void AnimateBase::Start(time::FrequencyChrono& clock, float seconds) const {
  clock.StartChrono(seconds, false, _useRealTime);
}

void AnimateBase::OnUpdate() {
  if (_before.IsFinished(true)) Start(_chrono, _timeAnimation);
  if (_before.IsRunning()) return;
  // Read before drawing, so that the last frame is drawn with the clock already finished.
  bool ends = _chrono.IsFinished();
  DoAction();
  if (!ends) return;
  // A loop hands its own callbacks on to the next pass, so the end callback is not called between
  // passes.
  if (_loop)
    Animate(_animationEnd, _animationCanceled);
  else
    End();
}

void AnimateBase::End() {
  if (_goBackToInitialPositionAtEnd) ResetAnimateAtEnd();
  SetEnabled(false);
  // Cleared before the callback, so that a true value afterwards can only come from a new play.
  _isAnimating = false;
  _animationEnd();
  if (!_isAnimating) _chrono.Reset();  // the callback may have started it again
}

void AnimateBase::ResetAnimation(bool canCancel) {
  _before.Reset();
  _chrono.Reset();
  SetEnabled(false);
  _isAnimating = false;
  if (canCancel) _animationCanceled();
}

void AnimateBase::AddProgressTimeRandom() {
  AddProgressTime(engine::random::Value());
}

// With 0.2 of 0.5 seconds played it gives 0.3; before the clock starts it gives the whole time,
// without the delay.
float AnimateBase::GetRealInverseChrono() const {
  return _chrono.IsStarted() ? _chrono.MaxTime() - _chrono.GetTimer() : _timeAnimation;
}

// ---- the kinds

void AnimateKind::Build() {
  AnimateBase::Build();
  if (!HasTarget()) return;
  Capture();
  _isBuilded = true;
}

void AnimateKind::Animate(engine::Callback<> animationEnd, engine::Callback<> animationCanceled) {
  AnimateBase::Animate(std::move(animationEnd), std::move(animationCanceled));
  if (IsAnimating()) DoAction();
}

void AnimateKind::DoAction() {
  if (HasTarget()) return Apply(GetEasedProgress());
  SetEnabled(false);
  engine::LogWarning(ToString() + ": nothing to animate, so it never ends");
}

void AnimateKind::Show(float t) {
  if (HasTarget()) Apply(t);
}

void AnimateKind::SetToFirstFrame() {
  if (!_isBuilded && !IsAnimating() && HasTarget()) Capture();  // its start is where it is now
  Show(Evaluate(0));
}

void AnimateKind::ResetAnimation(bool) {
  AnimateBase::ResetAnimation(false);
  ResetAnimateAtEnd();
}

void AnimateKind::ResetAnimateAtEnd() {
  if (_isBuilded && HasTarget()) Restore();
}

void AnimateKind::StopAtFirstFrame() {
  ResetAnimation(false);
  // Named in full to pass over a kind's own SetToFirstFrame.
  AnimateKind::SetToFirstFrame();
}

void AnimateKind::StopWhereItIs() {
  // Cleared first: ResetAnimation would otherwise restore the start and make it jump back.
  _isBuilded = false;
  ResetAnimation(false);
}

}  // namespace zolvek::extension::runtime::ui::animate
