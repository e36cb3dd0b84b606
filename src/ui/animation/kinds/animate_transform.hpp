#pragma once
#include "engine/object/scene_object.hpp"
#include "ui/animation/animate_base.hpp"

// Scaling, shaking, turning and moving any object. Y grows upward.
namespace zolvek::extension::runtime::ui::animate {

namespace scale {

class AnimateScale final : public AnimateKindOf<engine::SceneObject> {
 public:
  // set in the scene
  engine::Vector3 _minScale{1, 1, 1}, _maxScale{2, 2, 2};

 private:
  void Apply(float t) override;
};

}  // namespace scale

namespace shake {

// Trembles around its place, as far as the ease lets it.
class AnimateShake final : public AnimateKindOf<engine::SceneObject> {
 public:
  // set in the scene
  engine::Vector3 _maxOffset{2, 2, 0};

  void ResetBuild() override { StopWhereItIs(); }

 private:
  void Capture() override;
  void Apply(float t) override;
  void Restore() override;

  engine::Vector3 _initialLocalPosition;
};

}  // namespace shake

namespace translate {

class AnimateRotate final : public AnimateKindOf<engine::SceneObject> {
 public:
  // set in the scene
  engine::Vector3 _finalRotate{0, 90, 0};  // degrees, on top of those at the start

  void SetToFirstFrame() override { StopAtFirstFrame(); }
  void ResetBuild() override { StopWhereItIs(); }

 private:
  void Capture() override;
  void Apply(float t) override;
  void Restore() override;

  engine::Vector3 _initialLocalRotation, _finalLocalRotate;
};

class AnimateTranslate : public AnimateKindOf<engine::SceneObject> {
 public:
  // set in the scene
  engine::Vector3 _finalTranslate{2, 2, 2};  // the local position at the end, not an offset

  virtual engine::Vector3 GetFinalPosition() const { return _finalTranslate; }

 private:
  void Capture() override;
  void Apply(float t) override;

  engine::Vector3 _initialLocalPosition;
};

// Follows a goal that may move. The goal's position in the world is taken as a local one, so what moves
// belongs under a parent at the world's origin; elements of a screen fly with AnimateTranslateUIToTarget.
class AnimateMoveTowardGoal final : public AnimateTranslate {
 public:
  enum class Goal { GLOBAL_POSITION_IN_SPACE = 0, TARGET_TRANSFORM = 1 };

  // set in the scene
  Goal _goal = Goal::GLOBAL_POSITION_IN_SPACE;
  engine::Ref<engine::SceneObject> _finalGoal;
  engine::Vector3 _offsetFinalGoal;

  AnimateMoveTowardGoal() { _finalTranslate = {}; }
  engine::Vector3 GetFinalPosition() const override;

 private:
  bool HasTarget() const override;
};

}  // namespace translate

}  // namespace zolvek::extension::runtime::ui::animate
