/*
 * Colours a graphic by progress, one kind along a gradient and the other between two colours, and
 * shows the start as soon as new values are set.
 */
#include "ui/animation/kinds/animate_color.hpp"

namespace zolvek::extension::runtime::ui::animate {

using engine::Color;

void AnimateImageColor::SetupValues(Color from, Color to) {
  // Replaces the whole gradient, even one set in the scene, with two colour keys and no opacity
  // keys.
  _colorOverTime = {{{from, 0}, {to, 1}}, {}};
  Show(0);
}

void AnimateImageColor::Apply(float t) {
  SetColor(_colorOverTime.Evaluate(t));
}

void AnimateTextColor::SetupValues(Color from, Color to) {
  _from = from;
  _to = to;
  Show(0);
}

void AnimateTextColor::Apply(float t) {
  SetColor(Lerp(_from, _to, t));
}

}  // namespace zolvek::extension::runtime::ui::animate
