#pragma once
#include "engine/object/scene_object.hpp"
#include "engine/ui/canvas_group.hpp"
#include "ui/animation/animate_base.hpp"
#include "ui/animation/ease.hpp"

namespace zolvek::extension::runtime::ui::animate::withData {

// A fade, a scaling and a turn, each along a curve of its own.
struct AnimationData {
  float _initialAlpha = 1, _finalAlpha = 0;
  engine::AnimationCurve _easeFade = ease::InOut();
  engine::Vector3 _minScale{1, 1, 1}, _maxScale{2, 2, 2};
  engine::AnimationCurve _easeScale = ease::InOut();
  engine::Vector3 _initialRotation{0, 90, 0}, _finalRotation{0, 90, 0};
  engine::AnimationCurve _easeRotation = ease::InOut();
};

// Plays on those of its three targets that are set.
class AnimateWithData : public AnimateKind {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _transformToScale, _transformToRotate;
  engine::Ref<engine::CanvasGroup> _canvasToFade;
  AnimationData _parameters;

  void SetToFirstFrame() override { ShowAt(0); }
  void ResetBuild() override { StopWhereItIs(); }

 private:
  virtual const AnimationData& Data() const { return _parameters; }
  bool HasTarget() const override { return _transformToScale || _transformToRotate || _canvasToFade; }
  void Apply(float) override { ShowAt(GetProgress()); }  // the data's curves take the place of its own
  void Restore() override;
  void ShowAt(float time);
  void Put(float scaled, float faded, float turned);
};

class ButtonAnimation final : public AnimateWithData {
 public:
  // set in the scene
  AnimationData _animationOnPressed, _animationOnReleased;

  void AnimatePressed() { Play(_animationOnPressed); }
  void AnimateReleased() { Play(_animationOnReleased); }

 private:
  const AnimationData& Data() const override { return *_currentAnimation; }
  void Play(const AnimationData& data);

  const AnimationData* _currentAnimation = &_animationOnPressed;
};

}  // namespace zolvek::extension::runtime::ui::animate::withData
