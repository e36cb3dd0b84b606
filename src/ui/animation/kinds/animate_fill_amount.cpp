/*
 * Animates how far a graphic is filled and keeps an optional cursor on the edge of the filling.
 * Each step writes the amount to the graphic first, then has the cursor component read it back and
 * place itself.
 */
#include "ui/animation/kinds/animate_fill_amount.hpp"

#include <cmath>

#include "extension/runtime/ext_rect.hpp"

namespace zolvek::extension::runtime::ui::animate::fillamount {

void FillAmountPosition::SetupPosition() {
  if (!_parentRectTransform) _parentRectTransform = Owner();
  if (!_imageWithFillAmount) _imageWithFillAmount = Get<engine::FilledGraphic>();
  _savedLastAmount = _imageWithFillAmount->FillAmount();
  if (_cursor)
    ExtRect::SetToFillAmountPositonX(_parentRectTransform.get(), _cursor.get(), _savedLastAmount,
                                     minPercentOffset, maxPercentOffset);
}

void FillAmountPosition::OnUpdate() {
  // Polling catches changes that come from elsewhere. The saved amount is a plain copy of what was
  // read, so an exact comparison is enough.
  if (_imageWithFillAmount && _imageWithFillAmount->FillAmount() != _savedLastAmount) SetupPosition();
}

void AnimateFillAmount::SetupValues(float from, float to) {
  _fillAmountFrom = from;
  _fillAmountTo = to;
  Show(Evaluate(0));
}

void AnimateFillAmount::SetupValues(float from, float to, float time) {
  // Set first, as the call below already shows a frame.
  _timeAnimation = time;
  SetupValues(from, to);
}

void AnimateFillAmount::Apply(float t) {
  SetPercent(std::lerp(_fillAmountFrom, _fillAmountTo, t));
  // Moves the cursor in the same step as the filling; its own OnUpdate then finds the amount
  // unchanged and does nothing.
  if (_fillAmountPositionReference) _fillAmountPositionReference->SetupPosition();
}

}  // namespace zolvek::extension::runtime::ui::animate::fillamount
