#pragma once
#include "engine/base/curve.hpp"
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "extension/time/frequency_chrono.hpp"

namespace zolvek::extension::runtime::ui::animate {

// Plays a change in, then takes it back: at once, or when it is asked to. At rest it costs nothing.
class AnimateBaseInOut : public engine::Component {
 public:
  // set in the scene
  float _timeAnimationIn = 0.5f, _timeAnimationOut = 0.5f;  // seconds
  engine::AnimationCurve _easeIn, _easeOut;
  bool _autoOut = true;
  bool _shouldResetOnOut = false;  // the start comes back whenever it stops

  AnimateBaseInOut();

  virtual void SetToFirstFrame() = 0;  // of the way in
  virtual void SetToLastFrame() = 0;
  virtual void ResetAnimateAtEnd() = 0;  // brings the start back

  virtual void SetupEvent(engine::Callback<> animationEndIn, engine::Callback<> animationEndOut,
                          engine::Callback<> animationCanceledIn = {},
                          engine::Callback<> animationCanceledOut = {});
  virtual void AnimateIn(bool autoOut);
  virtual void AnimateOut();
  virtual void AnimateOutFromStart();  // from the end of the way in
  virtual void ResetBuild() { _isBuilded = false; }
  virtual void ResetAnimation(bool canCancel);

  void SetTimeAnimationInInSeconds(float time) { _timeAnimationIn = time; }
  void SetTimeAnimationOutInSeconds(float time) { _timeAnimationOut = time; }
  bool IsAnimating() const { return _isAnimatingIn || _isAnimatingOut; }
  float GetProgress() const { return _chrono.GetCurrentPercentFromTheEnd(); }
  void OnUpdate() override;

 protected:
  virtual void Build();  // kinds note their start here
  virtual void DoActionIn() = 0;
  virtual void DoActionOut() = 0;
  virtual void ApplyTransitionChange() = 0;  // notes where the way out begins
  float Evaluate(float percent) const { return _easeIn.Evaluate(percent); }
  float GetEasedProgressIn() const { return Evaluate(GetProgress()); }
  float GetEasedProgressOut() const { return _easeOut.Evaluate(GetProgress()); }

  time::FrequencyChrono _chrono;
  bool _isBuilded = false;

 private:
  void StopSequence();

  engine::Callback<> _animationEndIn, _animationEndOut, _animationCanceledIn, _animationCanceledOut;
  bool _isAnimatingIn = false, _isAnimatingOut = false;
};

}  // namespace zolvek::extension::runtime::ui::animate
