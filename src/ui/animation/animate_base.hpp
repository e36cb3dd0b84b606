#pragma once
#include <string>

#include "engine/base/curve.hpp"
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "extension/time/frequency_chrono.hpp"

namespace zolvek::extension::runtime::ui::animate {

// A change from one state to another: its delay, its ease, its loop and who hears of its end. It is enabled
// only while it plays, so at rest it costs nothing.
class AnimateBase : public engine::Component {
 public:
  // set in the scene
  std::string _animationDescription;
  float _timeAnimationBefore = 0, _timeAnimation = 0.5f;  // seconds
  engine::AnimationCurve _ease;
  bool _goBackToInitialPositionAtEnd = true;
  bool _loop = false;
  bool _useRealTime = false;

  AnimateBase();
  std::string ToString() const;

  // From its start, also while it plays: the earlier callbacks are then forgotten.
  virtual void Animate(engine::Callback<> animationEnd = {}, engine::Callback<> animationCanceled = {});
  virtual void ResetAnimation(bool canCancel);       // stops at once
  virtual void ResetBuild() { _isBuilded = false; }  // the next play notes its start anew
  virtual void SetToFirstFrame() = 0;
  virtual void ResetAnimateAtEnd() = 0;  // brings the start back

  void SetLoop(bool loop) { _loop = loop; }
  void SetTimeAnimation(float time) { _timeAnimation = time; }
  void SetWaitTimeBeforeStart(float wait) { _timeAnimationBefore = wait; }
  void AddProgressTime(float percent) { _chrono.MoveForwardOfXPercent(percent); }  // 1 is the whole time
  void AddProgressTimeRandom();

  bool IsAnimating() const { return _isAnimating; }
  float GetProgress() const { return _chrono.GetCurrentPercentFromTheEnd(); }
  float GetRealChrono() const { return _chrono.GetTimer(); }  // seconds played
  float GetRealInverseChrono() const;                         // seconds left
  void OnUpdate() override;

 protected:
  virtual void Build();  // kinds note their start here
  virtual void DoAction() = 0;
  float Evaluate(float percent) const { return _ease.Evaluate(percent); }
  float GetEasedProgress() const { return Evaluate(GetProgress()); }

  time::FrequencyChrono _before, _chrono;
  bool _isBuilded = false;

 private:
  void Start(time::FrequencyChrono& clock, float seconds) const;
  void End();

  engine::Callback<> _animationEnd, _animationCanceled;
  bool _isAnimating = false;
};

// What all kinds share. A kind only says how its start is captured, how a value is applied, and what is
// restored. It shows its first frame within Animate, and never calls the cancel callback.
class AnimateKind : public AnimateBase {
 public:
  void Animate(engine::Callback<> animationEnd = {}, engine::Callback<> animationCanceled = {}) override;
  void ResetAnimation(bool canCancel) override;
  void SetToFirstFrame() override;
  void ResetAnimateAtEnd() override;

 protected:
  virtual bool HasTarget() const = 0;
  virtual void Capture() {}
  virtual void Apply(float t) = 0;  // eased: it may leave 0 to 1
  virtual void Restore() { Apply(0); }

  void Build() final;
  void DoAction() final;
  void Show(float t);  // if there is a target
  void StopAtFirstFrame();
  void StopWhereItIs();  // and forgets the start
};

// A kind that changes one thing.
template <class Target>
class AnimateKindOf : public AnimateKind {
 public:
  // set in the scene
  engine::Ref<Target> _toAnimate;

 protected:
  bool HasTarget() const override { return bool(_toAnimate); }
};

}  // namespace zolvek::extension::runtime::ui::animate
