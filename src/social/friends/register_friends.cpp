#include "social/friends/register_friends.hpp"

#include "social/friends/friend_defy_system.hpp"
#include "social/friends/friend_system.hpp"
#include "social/friends/mailbox_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Social::Friends {

void RegisterFriends(zolvek::system::scene::Registration& registration) {
  registration.Service<FriendSystem>();
  registration.Service<FriendDefySystem>();
  registration.Service<mailbox::MailboxService>();
}

}  // namespace AshvarKradel::Social::Friends
