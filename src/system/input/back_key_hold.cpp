#include "system/input/back_key_hold.hpp"

#include "system/registry/registry.hpp"

namespace zolvek::system::input {

void BackKeyHold::Take(BackButtonPressed onPressed) {
  if (_system) return;
  _system = Get<IBackButtonSystem>();
  _onPressed = std::move(onPressed);
  if (_system) _system->SubscribeToBackButtonSystem(_onPressed);
}

void BackKeyHold::GiveBack() {
  if (_system) _system->UnsubscribeToBackButtonSystem(_onPressed);
  _system = nullptr;
}

}  // namespace zolvek::system::input
