#include "social/friends/friend_system.hpp"

#include "system/registry/registry.hpp"

namespace AshvarKradel::Social::Friends {

void FriendSystem::OnInitialize() {
  zolvek::system::Register<IFriendSystem>(this);
}

}  // namespace AshvarKradel::Social::Friends
