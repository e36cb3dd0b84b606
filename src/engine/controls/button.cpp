#include "engine/controls/button.hpp"

#include <algorithm>

#include "engine/object/scene_object.hpp"
#include "engine/ui/shape.hpp"
#include "engine/ui/text.hpp"

namespace engine {

static constexpr float kGoesDown = 0.08f, kComesUp = 0.12f;  // seconds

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
  _down = false;
  _moving.Stop();
  SetPressed(0);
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
  _moving.Stop();
  if (IsRunning())
    _moving = StartRoutine(Move());
  else
    SetPressed(down ? 1 : 0);
}

Routine Button::Move() {
  float from = _pressed, to = _down ? 1 : 0, rest = 1;
  while (rest > 0) {
    co_await NextFrame();
    rest = std::max(rest - Now().realDelta / (_down ? kGoesDown : kComesUp), 0.f);
    SetPressed(to + (from - to) * rest * rest);
  }
}

void Button::SetPressed(float pressed) {
  if (_pressed == pressed) return;
  if (_content) {
    if (_pressed == 0) _contentUp = _content->AnchoredPosition();
    _content->SetAnchoredPosition(_contentUp - Vector2{0, _depth * pressed});
  }
  _pressed = pressed;
  Show();
}

void Button::Show() {
  if (_face) _face->SetState({_interactable ? State::Up : State::Disabled, _pressed});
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
