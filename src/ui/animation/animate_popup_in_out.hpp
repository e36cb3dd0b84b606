#pragma once
#include "engine/names.hpp"
#include "ui/animation/animate_base_in_out.hpp"

namespace zolvek::extension::runtime::ui::animate {

// How popups come and go: a sheet grows into place and fades away, what lies behind it darkens. It moves its
// own object, which has a canvas group.
class AnimatePopupInOut final : public AnimateBaseInOut {
 public:
  // set in the scene
  float _scaleBefore = 0.92f, _scaleAfter = 0.96f;  // 1 for what only fades
  float _fade = 0.25f;  // the part of the way in after which it hides what is behind

  AnimatePopupInOut();
  void SetToFirstFrame() override { Show(_scaleBefore, 0); }
  void SetToLastFrame() override { Show(1, 1); }
  void ResetAnimateAtEnd() override { SetToFirstFrame(); }
  void AnimateIn(bool autoOut) override;

 private:
  void DoActionIn() override;
  void DoActionOut() override;
  void ApplyTransitionChange() override { NoteStart(); }
  void NoteStart();
  void Show(float scale, float alpha);

  float _startScale = 0, _startAlpha = 0;
};

AnimatePopupInOut* AnimateSheet(engine::SceneObject* sheet);
AnimatePopupInOut* AnimateDim(engine::SceneObject* dim);

}  // namespace zolvek::extension::runtime::ui::animate
