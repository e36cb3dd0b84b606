/*
 * Takes a value of a target from a rest to a peak and back, for opacity, scale, offsets and
 * position, while an image's colour runs along a gradient without the template. Build stores the
 * rest and the peak; by default the way in runs from _inStart to _peak and the way out from
 * _outStart to _rest. The two starts are kept apart from the rest and the peak so that a turn on
 * the way can begin at the value of the moment. What is shown goes through Show, which hands the
 * blended value to the kind's Write.
 */
#include "ui/animation/kinds/animate_in_out.hpp"

#include "engine/base/number_text.hpp"
#include "extension/runtime/ext_rect.hpp"

namespace zolvek::extension::runtime::ui::animate {

using engine::Rect;
using engine::SceneObject;

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::Build() {
  AnimateBaseInOut::Build();
  if (!_toAnimate) return;
  _inStart = _rest = Rest();
  // The peak comes second because some kinds work it out from the rest: a rest of (10, 10) moved
  // by (2, 2) peaks at (12, 12).
  _outStart = _peak = Peak(_rest);
  _isBuilded = _wasCaptured = true;
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::AnimateIn(bool autoOut) {
  // Read before the base starts the new run. A scale caught at 1.5 on its way back then grows from
  // 1.5 to 2, not from its rest; on an unbuilt target, Build sets this start instead.
  if (_isBuilded && _toAnimate) _inStart = Read();
  AnimateBaseInOut::AnimateIn(autoOut);
  DoActionIn();
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::DoActionIn() {
  Show(_inStart, _peak, GetEasedProgressIn());
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::ApplyTransitionChange() {
  if (_toAnimate) _outStart = Read();
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::DoActionOut() {
  Show(_outStart, _rest, GetEasedProgressOut());
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::ShowWayIn(float time) {
  // Measures from the rest and not from _inStart, so an interrupted run does not change what the
  // first and last frames look like.
  if (!_isBuilded) Build();
  Show(_rest, _peak, Evaluate(time));
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::Show(Value from, Value to, float t) {
  // Without a target the component turns itself off instead of failing on each frame.
  if (!_toAnimate) return SetEnabled(false);
  if constexpr (std::is_same_v<Value, Rect>)
    Write(ExtRect::LerpUnclamped(from, to, t));
  else
    Write(t == 1 ? to : engine::Lerp(from, to, t));
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::ResetAnimation(bool) {
  AnimateBaseInOut::ResetAnimation(false);
  ResetAnimateAtEnd();
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::ResetAnimateAtEnd() {
  if (_toAnimate && (RestoresWhenUnbuilt() ? _wasCaptured : _isBuilded)) Write(_rest);
}

template <class Target, class Value>
void AnimateValueInOut<Target, Value>::ResetBuild() {
  if (!_isBuilded) return;
  // Cleared before the reset, because ResetAnimateAtEnd looks at it: kinds that restore when
  // unbuilt still go back to their rest, the others keep the value they show.
  _isBuilded = false;
  ResetAnimation(false);
}

// The template's bodies are in this file only, so a new pair of target and value needs a line here
// and an extern one in the header, or it will not link.
template class AnimateValueInOut<engine::CanvasGroup, float>;
template class AnimateValueInOut<SceneObject, engine::Vector2>;
template class AnimateValueInOut<SceneObject, engine::Vector3>;
template class AnimateValueInOut<SceneObject, Rect>;

void alpha::AnimateAlphaInOut::Write(float alpha) {
  _toAnimate->SetAlpha(alpha);
}

void scale::AnimateScaleUIInOut::Write(engine::Vector3 scale) {
  _toAnimate->SetLocalScale(scale);
}

engine::Vector3 scale::AdvancedScaleInOutUI::Rest() const {
  return _initialMinScale;
}

namespace translate {

Rect AnimateRectUIInOut::Read() const {
  return ExtRect::GetStretchRect(_toAnimate.get());
}

void AnimateRectUIInOut::Write(Rect offsets) {
  ExtRect::SetStretchRect(_toAnimate.get(), offsets);
}

static std::string TextOf(Rect r) {
  using engine::NumberText;
  return "(" + NumberText(r.x) + " " + NumberText(r.y) + " " + NumberText(r.width) + " " +
         NumberText(r.height) + ")";
}

void AnimateRectUIInOut::DoActionOut() {
  engine::LogInfo("do out: " + engine::NumberText(GetEasedProgressOut()) + ", " + TextOf(_outStart) + ", " +
                  TextOf(_rest));
  AnimateValueInOut::DoActionOut();
}

void AnimateTranslateUIInOut::AnimateOut() {
  AnimateBaseInOut::AnimateOut();
  // Shows the start of the way out at once. This kind measures from the full peak, even if the way
  // in was cut short.
  DoActionOut();
}

}  // namespace translate

void ColorImageInOutAnimate::DoActionIn() {
  Show(GetEasedProgressIn());
}

// The way out passes 1 minus its progress, so a progress of 0.25 shows the gradient at 0.75.
void ColorImageInOutAnimate::Show(float t) {
  if (_image)
    _image->SetColor(_colorOverTime.Evaluate(t));
  else
    SetEnabled(false);
}

}  // namespace zolvek::extension::runtime::ui::animate
