#include "ui/widgets/switch_toggle.hpp"

#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::generic {

void SwitchToggle::Initialize() {
  _textDisplayer->Build();
  Set(_isOnOnAwake);
}

void SwitchToggle::Set(bool isOn) {
  _isOn = isOn;
  (isOn ? _onToggleOn : _onToggleOff)();
  _textDisplayer->ChangeDynamicKeyAndLoad(_isOn ? _onKey : _offKey);
}

void SwitchToggle::PlayClickSound() {
  system::sounds::PlayClick();
}

}  // namespace zolvek::ui::generic
