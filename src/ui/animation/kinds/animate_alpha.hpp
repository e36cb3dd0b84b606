/*
 * Declares a one-way animation of a canvas group's opacity, by default from 1 to 0, which can be
 * set to either end directly.
 */
#pragma once
#include "engine/ui/canvas_group.hpp"
#include "ui/animation/animate_base.hpp"

namespace zolvek::extension::runtime::ui::animate::alpha {

class AnimateAlpha final : public AnimateKindOf<engine::CanvasGroup> {
 public:
  // set in the scene
  float _initialAlpha = 1, _finalAlpha = 0;

  void SetToFirstFrame() override { StopAtFirstFrame(); }
  void SetToLastFrame();

 private:
  void Apply(float t) override;
};

}  // namespace zolvek::extension::runtime::ui::animate::alpha
