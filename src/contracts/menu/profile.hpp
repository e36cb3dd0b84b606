#pragma once
#include "contracts/modes/player_identity.hpp"
#include "system/screens/scene_controller.hpp"

namespace zolvek::ui {

struct PlayerIdentityFriend : AshvarKradel::Contents::History::PlayerIdentity {
  bool IsAFriend = false;  // the player is his own
};

namespace controller {

struct ProfileMenuServerScenesData : ServerSceneParameter {
  PlayerIdentityFriend PlayerIdentity;  // who is shown
};

}  // namespace controller

// From any screen of the menu.
void OpenProfile(const AshvarKradel::Contents::History::PlayerIdentity& player);

}  // namespace zolvek::ui
