#pragma once
#include "system/input/back_button_system.hpp"

namespace zolvek::system::input {

// One screen's hold on the phone's back key, from its opening to its closing.
class BackKeyHold {
 public:
  void Take(BackButtonPressed onPressed);         // goes on holding it when it does already
  void TakeOverAll(BackButtonPressed onPressed);  // also over screens that open beneath it later
  void GiveBack();

 private:
  engine::Ref<IBackButtonSystem> _system;
  BackButtonPressed _onPressed;
};

}  // namespace zolvek::system::input
