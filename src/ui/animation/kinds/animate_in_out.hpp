#pragma once
#include <optional>

#include "engine/ui/canvas_group.hpp"
#include "engine/ui/graphic.hpp"
#include "ui/animation/animate_base_in_out.hpp"
#include "ui/animation/kinds/animate_rect_ui.hpp"

// Kinds that play a change and take it back: a bounce, a flash, a panel that slides out.
namespace zolvek::extension::runtime::ui::animate {

// One value of a target goes from its rest to a peak and back. A kind says how to read and write it, and what
// the two are. Called to turn on its way, it goes on from where it is.
template <class Target, class Value>
class AnimateValueInOut : public AnimateBaseInOut {
 public:
  // set in the scene
  engine::Ref<Target> _toAnimate;

  void AnimateIn(bool autoOut) override;
  void ResetAnimation(bool canCancel) override;
  void ResetBuild() override;
  void SetToFirstFrame() override { ShowWayIn(0); }
  void SetToLastFrame() override { ShowWayIn(1); }
  void ResetAnimateAtEnd() override;

 protected:
  virtual Value Read() const = 0;
  virtual void Write(Value value) = 0;
  virtual Value Rest() const { return Read(); }
  virtual Value Peak(Value rest) const = 0;
  virtual bool RestoresWhenUnbuilt() const { return false; }  // from the rest that was captured last

  void Build() override;
  void DoActionIn() override;
  void DoActionOut() override;
  void ApplyTransitionChange() override;
  void Show(Value from, Value to, float t);

  bool _wasCaptured = false;
  Value _rest{}, _peak{}, _inStart{}, _outStart{};

 private:
  void ShowWayIn(float time);
};

extern template class AnimateValueInOut<engine::CanvasGroup, float>;
extern template class AnimateValueInOut<engine::SceneObject, engine::Vector2>;
extern template class AnimateValueInOut<engine::SceneObject, engine::Vector3>;
extern template class AnimateValueInOut<engine::SceneObject, engine::Rect>;

namespace alpha {

class AnimateAlphaInOut final : public AnimateValueInOut<engine::CanvasGroup, float> {
 public:
  // set in the scene
  float _initialAlpha = 0, _finalAlpha = 0;

 private:
  float Read() const override { return _toAnimate->Alpha(); }
  void Write(float alpha) override;
  float Rest() const override { return _initialAlpha; }
  float Peak(float) const override { return _finalAlpha; }
};

}  // namespace alpha

namespace scale {

class AnimateScaleUIInOut : public AnimateValueInOut<engine::SceneObject, engine::Vector3> {
 public:
  // set in the scene
  engine::Vector3 _finalMaxScale{2, 2, 2};

 private:
  engine::Vector3 Read() const override { return _toAnimate->LocalScale(); }
  void Write(engine::Vector3 scale) override;
  engine::Vector3 Peak(engine::Vector3) const override { return _finalMaxScale; }
  bool RestoresWhenUnbuilt() const override { return true; }
};

// Its rest is a fixed scale, whatever the target has at the start.
class AdvancedScaleInOutUI final : public AnimateScaleUIInOut {
 public:
  // set in the scene
  engine::Vector3 _initialMinScale{1, 1, 1};

 private:
  engine::Vector3 Rest() const override;
};

}  // namespace scale

namespace translate {

class AnimateRectUIInOut final : public AnimateValueInOut<engine::SceneObject, engine::Rect>, public Growth {
  engine::Rect Read() const override;
  void Write(engine::Rect offsets) override;
  engine::Rect Peak(engine::Rect rest) const override { return Grown(rest); }
  void DoActionOut() override;
};

// Unlike the others, it always goes the whole way, in and out.
class AnimateTranslateUIInOut final : public AnimateValueInOut<engine::SceneObject, engine::Vector2> {
 public:
  // set in the scene
  engine::Vector2 _finalTranslate{2, 2};  // how far; Y grows upward

  void AnimateOut() override;

 private:
  engine::Vector2 Read() const override { return _toAnimate->AnchoredPosition(); }
  void Write(engine::Vector2 position) override { _toAnimate->SetAnchoredPosition(position); }
  engine::Vector2 Peak(engine::Vector2 rest) const override { return rest + _finalTranslate; }
  bool RestoresWhenUnbuilt() const override { return true; }
  void DoActionIn() override { Show(_rest, Peak(_rest), GetEasedProgressIn()); }
  void DoActionOut() override { Show(Peak(_rest), _rest, GetEasedProgressOut()); }
};

}  // namespace translate

// Along a gradient and back. A reset leaves the colour as it is.
class ColorImageInOutAnimate final : public AnimateBaseInOut {
 public:
  // set in the scene
  engine::Ref<engine::Graphic> _image;
  engine::Gradient _colorOverTime;

  void SetToFirstFrame() override { Show(0); }
  void SetToLastFrame() override { Show(1); }
  void ResetAnimateAtEnd() override { Show(0); }

 private:
  void DoActionIn() override;
  void DoActionOut() override { Show(1 - GetEasedProgressOut()); }
  void ApplyTransitionChange() override {}
  void Show(float t);
};

}  // namespace zolvek::extension::runtime::ui::animate
