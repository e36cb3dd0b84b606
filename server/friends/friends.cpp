#include "server/friends/friends.hpp"

namespace server {

void AddFriends(Features& features) {
  AddRelations(features);
  AddFriendChallenges(features);
  AddMail(features);
}

}  // namespace server
