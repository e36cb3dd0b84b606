#pragma once
#include "server/world/feature.hpp"

namespace server {

bool AreFriends(const ValueTable& player, int32_t otherId);

void AddFriendChallenges(Features& features);
void AddMail(Features& features);
void AddRelations(Features& features);

}  // namespace server
