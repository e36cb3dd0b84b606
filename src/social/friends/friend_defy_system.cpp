#include "social/friends/friend_defy_system.hpp"

#include "system/registry/registry.hpp"

namespace AshvarKradel::Social::Friends {

void FriendDefySystem::OnInitialize() {
  zolvek::system::Register<IFriendDefySystem, FriendDefySystem>(this);
}

}  // namespace AshvarKradel::Social::Friends
