#pragma once
#include <cstdint>

namespace server {

struct World;

// A match that one player offers another, a friend or a member of the same clan. Both search with its id.
struct Challenge {
  int32_t id = 0;
  int32_t from = 0, to = 0;  // players; to nobody once it is declined

  int32_t Other(int32_t player) const { return player == from ? to : from; }
};

Challenge& OpenChallenge(World& world, int32_t from, int32_t to);
Challenge* FindChallenge(World& world, int32_t id);  // null when it is over
void CloseChallenge(World& world, int32_t id);

}  // namespace server
