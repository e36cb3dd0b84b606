/*
 * Turns one progress value into a scale, an alpha and a rotation, each through its own curve, and
 * writes them to the targets that are set. Limits and curves come through Data, so a button
 * switches motions by changing one pointer.
 */
#include "ui/animation/kinds/animate_with_data.hpp"

#include <cmath>

namespace zolvek::extension::runtime::ui::animate::withData {

void AnimateWithData::ShowAt(float time) {
  const AnimationData& data = Data();
  Put(data._easeScale.Evaluate(time), data._easeFade.Evaluate(time), data._easeRotation.Evaluate(time));
}

void AnimateWithData::Restore() {
  // Zeros give the start values directly, without asking the curves, which may begin elsewhere.
  Put(0, 0, 0);
}

void AnimateWithData::Put(float scaled, float faded, float turned) {
  const AnimationData& data = Data();
  if (_transformToScale) _transformToScale->SetLocalScale(Lerp(data._minScale, data._maxScale, scaled));
  if (_canvasToFade) _canvasToFade->SetAlpha(std::lerp(data._initialAlpha, data._finalAlpha, faded));
  if (_transformToRotate)
    _transformToRotate->SetAngles(Lerp(data._initialRotation, data._finalRotation, turned));
}

void ButtonAnimation::Play(const AnimationData& data) {
  // Chosen before the reset, because Data reads this pointer from here on.
  _currentAnimation = &data;
  ResetAnimation(false);
  Animate();
}

}  // namespace zolvek::extension::runtime::ui::animate::withData
