#pragma once
#include "engine/ui/graphic.hpp"
#include "ui/animation/animate_base.hpp"

namespace zolvek::extension::runtime::ui::animate::fillamount {

// Keeps a cursor on the edge of a filling.
class FillAmountPosition final : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _parentRectTransform;    // empty: its own object
  engine::Ref<engine::FilledGraphic> _imageWithFillAmount;  // empty: the one on its own object
  engine::Ref<engine::SceneObject> _cursor;
  float minPercentOffset = 0, maxPercentOffset = 0;  // how near it comes to the ends, in parts of the width

  void SetupPosition();
  void OnEnable() override { SetupPosition(); }
  void OnUpdate() override;

 private:
  float _savedLastAmount = -1;
};

// Fills an image, a gauge or a timer. However it stops, it shows the last amount.
class AnimateFillAmount final : public AnimateKind {
 public:
  // set in the scene
  engine::Ref<engine::FilledGraphic> _image;
  float _fillAmountFrom = 0, _fillAmountTo = 1;
  engine::Ref<FillAmountPosition> _fillAmountPositionReference;  // optional

  // Both show the first amount.
  void SetupValues(float from, float to);
  void SetupValues(float from, float to, float time);
  void SetPercent(float percent) { _image->SetFillAmount(percent); }

  void SetToFirstFrame() override { Show(0); }
  void ResetAnimateAtEnd() override { Show(1); }

 private:
  bool HasTarget() const override { return bool(_image); }
  void Apply(float t) override;
};

}  // namespace zolvek::extension::runtime::ui::animate::fillamount
