#include "system/input/back_key_hold.hpp"

#include <algorithm>

#include "system/registry/registry.hpp"

namespace zolvek::system::input {

namespace {
struct HoldsOverAll : engine::Asset {
  std::vector<BackButtonPressed> holds;
};
}  // namespace

static std::vector<BackButtonPressed>& OverAll() {
  auto& holds = engine::AssetLibrary::Current().Shared<HoldsOverAll>().holds;
  std::erase_if(holds, [](auto& hold) { return !hold; });  // their screens have ended
  return holds;
}

void BackKeyHold::Take(BackButtonPressed onPressed) {
  if (_system) return;
  _system = Get<IBackButtonSystem>();
  _onPressed = std::move(onPressed);
  if (!_system) return;
  if (!std::ranges::count(OverAll(), _onPressed)) _system->SubscribeToBackButtonSystem(_onPressed);
  for (const BackButtonPressed& hold : OverAll()) {
    _system->UnsubscribeToBackButtonSystem(hold);
    _system->SubscribeToBackButtonSystem(hold);
  }
}

void BackKeyHold::TakeOverAll(BackButtonPressed onPressed) {
  if (_system) return;
  OverAll().push_back(onPressed);
  Take(std::move(onPressed));
}

void BackKeyHold::GiveBack() {
  std::erase(OverAll(), _onPressed);
  if (_system) _system->UnsubscribeToBackButtonSystem(_onPressed);
  _system = nullptr;
}

}  // namespace zolvek::system::input
