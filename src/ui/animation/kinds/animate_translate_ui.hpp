#pragma once
#include "engine/object/scene_object.hpp"
#include "ui/animation/animate_base.hpp"

// Moving an element of a screen. Started again on its way, it sets off from its first start to the new end.
namespace zolvek::extension::runtime::ui::animate::translate {

class AnimateTranslateUI : public AnimateKindOf<engine::SceneObject> {
 public:
  // set in the scene
  engine::Vector2 _finalTranslate{2, 2};  // how far; Y grows upward

  void SetupFinalTranslate(engine::Vector2 finalTranslate) { _finalTranslate = finalTranslate; }
  void Animate(engine::Callback<> animationEnd = {}, engine::Callback<> animationCanceled = {}) override;
  void ResetBuild() override { StopWhereItIs(); }

 protected:
  virtual void CalculateFinalPosition() { _finalLocalTranslate = _initialLocalPosition + _finalTranslate; }
  void Capture() override;
  void Apply(float t) override;
  void Restore() override;

  engine::Vector2 _initialLocalPosition, _finalLocalTranslate;
};

// To where another element is, whatever their parents are.
class AnimateTranslateUIToTarget final : public AnimateKindOf<engine::SceneObject> {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _target;

  void SetTarget(engine::SceneObject* target) { _target = target; }
  void SetOrigin(const engine::SceneObject* origin);  // puts what moves exactly over it
  void Animate(engine::Callback<> animationEnd = {}, engine::Callback<> animationCanceled = {}) override;

 private:
  void CalculateFinalPosition();
  void Capture() override;
  void Apply(float t) override;
  void Restore() override;

  engine::Vector2 _initialLocalPosition, _finalLocalTranslate;  // both in the world
};

}  // namespace zolvek::extension::runtime::ui::animate::translate
