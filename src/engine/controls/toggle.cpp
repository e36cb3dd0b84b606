#include "engine/controls/toggle.hpp"

#include "engine/object/scene_object.hpp"
#include "engine/ui/shape.hpp"

namespace engine {

Toggle::~Toggle() = default;
ToggleGroup::~ToggleGroup() = default;

void Toggle::SetOn(bool on) {
  if (_on == on) return;
  SetOnSilently(on);
  if (on && _group) _group->SwitchOffOthers(this);
  _changed(on);
}

void Toggle::SetOnSilently(bool on) {
  _on = on;
  Show();
}

void Toggle::SetInteractable(bool interactable) {
  _interactable = interactable;
  Show();
}

void Toggle::SetGroup(ToggleGroup* group) {
  if (_group) std::erase(_group->_toggles, this);
  _group = group;
  if (group) group->_toggles.push_back(this);
}

void Toggle::OnClick(const PointerEvent&) {
  if (!_interactable || (_on && _group)) return;
  SetOn(!_on);
}

void Toggle::Show() {
  if (_face) _face->SetState(!_interactable ? State::Disabled : _on ? State::Selected : State::Up);
  if (_mark) _mark->SetActive(_on);
}

Toggle* ToggleGroup::Selected() const {
  for (auto& toggle : _toggles)
    if (toggle && toggle->IsOn()) return toggle.get();
  return nullptr;
}

void ToggleGroup::SwitchOffOthers(const Toggle* on) {
  for (auto& toggle : std::vector(_toggles))
    if (toggle && toggle != on) toggle->SetOn(false);
}

}  // namespace engine
