#include "engine/ui/button.hpp"

#include "engine/object/scene_object.hpp"
#include "engine/ui/shape.hpp"
#include "engine/ui/text.hpp"

namespace engine {

Button::~Button() = default;

void Button::SetInteractable(bool interactable) {
  if (_interactable == interactable) return;
  _interactable = interactable;
  SetDown(false);
  Show();
}

void Button::Click() {
  if (!_interactable) return;
  _clicked();
  _listeners();
}

void Button::OnDisable() {
  SetDown(false);
}
void Button::OnPress(const PointerEvent&) {
  SetDown(_interactable);
}
void Button::OnRelease(const PointerEvent&) {
  SetDown(false);
}

void Button::SetDown(bool down) {
  if (_down == down) return;
  _down = down;
  if (_content)
    _content->SetAnchoredPosition(_content->AnchoredPosition() + Vector2{0, down ? -_depth : _depth});
  Show();
}

void Button::Show() {
  if (_face) _face->SetState(!_interactable ? State::Disabled : _down ? State::Pressed : State::Up);
  if (!_label || !_disabledInk || _interactable != _ink.has_value()) return;
  if (_interactable) {
    _label->SetColor(*_ink);
    _label->SetShadowColor(_shadow);
    _ink.reset();
  } else {
    _ink = _label->GetColor();
    _shadow = _label->ShadowColor();
    _label->SetColor(*_disabledInk);
    _label->SetShadowColor(_disabledShadow);
  }
}

}  // namespace engine
