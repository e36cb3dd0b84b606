#include "social/friends/register_friends.hpp"

#include "contracts/friends/scenes.hpp"
#include "social/friends/friend_defy_system.hpp"
#include "social/friends/friend_system.hpp"
#include "social/friends/mail/mailbox_controller.hpp"
#include "social/friends/mailbox_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Social::Friends {

void RegisterFriends(zolvek::system::scene::Registration& registration) {
  registration.Service<FriendSystem>();
  registration.Service<FriendDefySystem>();
  registration.Service<mailbox::MailboxService>();
  registration.Scenes(zolvek::system::scene::MainMenuContext(), 1,
                      {{zolvek::controller::MailboxScene(), zolvek::controller::mailbox::BuildMailboxScene}});
}

}  // namespace AshvarKradel::Social::Friends
