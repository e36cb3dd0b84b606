#pragma once
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::generic {

// On or off, said in words.
class SwitchToggle : public engine::Component {
 public:
  // set in the scene
  bool _isOnOnAwake = true;
  engine::Event<> _onToggleOn, _onToggleOff;
  ServerKey _onKey{"_YES", "Yes"}, _offKey{"_NO", "No"};
  engine::Ref<TextParser> _textDisplayer;

  bool IsOn() const { return _isOn; }
  void Initialize();
  void Toggle() { Set(!_isOn); }
  void ToggleOn() { Set(true); }
  void ToggleOff() { Set(false); }
  void PlayClickSound();

  void OnCreate() override { _isOn = _isOnOnAwake; }
  void OnFirstFrame() override { Set(_isOn); }

 private:
  void Set(bool isOn);
  bool _isOn = false;
};

}  // namespace zolvek::ui::generic
