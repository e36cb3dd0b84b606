#pragma once
#include "engine/layout/layout_group.hpp"
#include "engine/object/scene_object.hpp"
#include "ui/animation/animate_base.hpp"

// Changing the room that an element takes.
namespace zolvek::extension::runtime::ui::animate {

// How far each edge moves outward.
struct Growth {
  float _leftOrPosX = 0, _topOrPosY = 0, _rightOrWidth = 0, _bottomOrHeight = 0;
  engine::Rect Grown(engine::Rect offsets,
                     engine::Vector2 unit = {1, 1}) const;  // see ExtRect::GetStretchRect
};

namespace translate {

class AnimateRectUI : public AnimateKindOf<engine::SceneObject>, public Growth {
 public:
  void OverrideBottomOrHeight(float bottomOrHeight) { _bottomOrHeight = bottomOrHeight; }
  void ResetBuild() override { StopWhereItIs(); }

 private:
  virtual engine::Vector2 Unit() const { return {1, 1}; }
  void Capture() override;
  void Apply(float t) override;
  void Restore() override;

  engine::Rect _initialLocalPosition, _finalLocalTranslate;
};

// The growth counts in parts of the element's own size.
class AnimateRectUIPercent final : public AnimateRectUI {
  engine::Vector2 Unit() const override;
};

}  // namespace translate

namespace layout {

// Paddings are whole units.
class AnimateLayoutGroupPadding final : public AnimateKindOf<engine::LayoutGroup> {
 public:
  // set in the scene
  engine::Padding _initialPadding, _finalPadding;

  void SetToFirstFrame() override { StopAtFirstFrame(); }

 private:
  void Apply(float t) override;
};

}  // namespace layout

// Carries an element that fills one container over to another, which it then fills.
class AnimateParentChangeRectTransform final : public AnimateKind {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _toMove, _actualParent, _parentGoal;

  void Setup(float time, engine::SceneObject* actualParent, engine::SceneObject* parentGoal);
  void Animate(engine::Callback<> animationEnd = {}, engine::Callback<> animationCanceled = {}) override;
  void ResetAnimation(bool canCancel) override;  // back into the container that it left
  void SetToFirstFrame() override { ResetAnimation(false); }

 private:
  bool HasTarget() const override { return _toMove && _parentGoal; }
  void Apply(float t) override;
  void Restore() override;
};

}  // namespace zolvek::extension::runtime::ui::animate
