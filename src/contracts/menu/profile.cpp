#include "contracts/menu/profile.hpp"

#include "contracts/friends/i_friend_system.hpp"
#include "contracts/menu/scenes.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui {

void OpenProfile(const AshvarKradel::Contents::History::PlayerIdentity& player) {
  auto friends = system::Find<AshvarKradel::Social::Friends::IFriendSystem>();
  Parameter<controller::ProfileMenuServerScenesData>().PlayerIdentity = {
      player, friends && friends->IsPlayerAFriendById(player.Identifier)};
  ShowScene(::zolvek::controller::ProfileScene());
}

}  // namespace zolvek::ui
