#pragma once
#include <cstdint>

namespace AshvarKradel::Social::Friends {

// Challenges between friends, and within a clan.
struct IFriendDefySystem {
  virtual ~IFriendDefySystem() = default;

  // A "defi" search is for the clan's challenge when there is one, else for the friend's. Below 1: none.
  int32_t ClanChallengeId = 0;
  int32_t CurrentActiveDefyId = 0;  // the one that was sent or accepted last
};

}  // namespace AshvarKradel::Social::Friends
