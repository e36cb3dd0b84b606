#pragma once
#include "engine/ui/graphic.hpp"
#include "ui/animation/animate_base.hpp"

namespace zolvek::extension::runtime::ui::animate {

// The colour of an image, or the tint of a shape, a gauge or a timer, along a gradient.
class AnimateImageColor final : public AnimateKind {
 public:
  // set in the scene
  engine::Ref<engine::Graphic> _image;
  engine::Gradient _colorOverTime;
  engine::Color _disabled{0.5f, 0.5f, 0.5f, 1};

  void SetupValues(engine::Color from, engine::Color to);  // without their opacities
  void SetDisabled() { SetColor(_disabled); }
  void SetColor(engine::Color color) { _image->SetColor(color); }
  engine::Color GetCurrentColor() const { return _image->GetColor(); }
  void SetToFirstFrame() override { Show(0); }

 private:
  bool HasTarget() const override { return bool(_image); }
  void Apply(float t) override;
};

class AnimateTextColor final : public AnimateKind {
 public:
  // set in the scene
  engine::Ref<engine::Graphic> _text;
  engine::Color _from{1, 1, 1, 1}, _to{0, 1, 0, 1};

  void SetupValues(engine::Color from, engine::Color to);
  void SetColor(engine::Color color) { _text->SetColor(color); }
  engine::Color GetCurrentColor() const { return _text->GetColor(); }

 private:
  bool HasTarget() const override { return bool(_text); }
  void Apply(float t) override;
};

}  // namespace zolvek::extension::runtime::ui::animate
