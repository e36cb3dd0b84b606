#include "social/friends/register_friends.hpp"

#include "contracts/friends/scenes.hpp"
#include "social/friends/add/add_friends.hpp"
#include "social/friends/challenges/challenge_list.hpp"
#include "social/friends/challenges/challenge_notice.hpp"
#include "social/friends/friend_defy_system.hpp"
#include "social/friends/friend_system.hpp"
#include "social/friends/list/friends_menu.hpp"
#include "social/friends/mail/mailbox_controller.hpp"
#include "social/friends/mailbox_service.hpp"
#include "social/friends/recruit/recruit.hpp"
#include "social/friends/statistics/player_stats.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Social::Friends {

void RegisterFriends(zolvek::system::scene::Registration& registration) {
  registration.Service<FriendSystem>();
  registration.Service<FriendDefySystem>();
  registration.Service<mailbox::MailboxService>();

  using namespace zolvek::controller;
  registration.Scenes(zolvek::system::scene::MainMenuContext(), 1,
                      {{FriendsScene(), BuildFriendsScene},
                       {AddFriendsScene(), BuildAddFriendsScene},
                       {ChallengesScene(), zolvek::ui::IngoingChallengeList::BuildChallengesScene},
                       {ChallengeNoticeScene(), zolvek::ui::popup::challenge::BuildChallengeNoticeScene},
                       {RecruitScene(), BuildRecruitScene},
                       {PlayerStatisticsScene(), BuildPlayerStatisticsScene},
                       {MailboxScene(), zolvek::controller::mailbox::BuildMailboxScene}});
}

}  // namespace AshvarKradel::Social::Friends
