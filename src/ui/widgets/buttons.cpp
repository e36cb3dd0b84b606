/*
 * Passes selections and touches on as events. KradelButton fires when code calls Selected,
 * ButtonCallback on pointer events while it is Interactable. The click sound is a separate call in
 * both.
 */
#include "ui/widgets/buttons.hpp"

#include "system/sounds/click.hpp"

namespace zolvek::kradel::extension {

void KradelButton::Selected() {
  _actionWhenClicked();
}

void KradelButton::PlayClickSound() {
  system::sounds::PlayClick();
}

}  // namespace zolvek::kradel::extension

void ButtonCallback::PlayClickSound() {
  zolvek::system::sounds::PlayClick();
}

void ButtonCallback::OnClick(const engine::PointerEvent&) {
  if (Interactable) _onClick();
}

void ButtonCallback::OnPress(const engine::PointerEvent&) {
  if (Interactable) _onPressed();
}

// Switching Interactable off during a press also swallows the release, so a listener can't count
// on getting pairs.
void ButtonCallback::OnRelease(const engine::PointerEvent&) {
  if (Interactable) _onReleased();
}
