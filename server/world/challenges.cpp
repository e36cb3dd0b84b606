#include "server/world/challenges.hpp"

#include "server/world/tables.hpp"
#include "server/world/world.hpp"

namespace server {

using OpenChallenges = std::map<int32_t, Challenge>;

Challenge& OpenChallenge(World& world, int32_t from, int32_t to) {
  int32_t id = CountUp(world.Stored("challenges"), "last");  // a client may still hold one of the last run
  return world.Memory<OpenChallenges>()[id] = {id, from, to};
}

Challenge* FindChallenge(World& world, int32_t id) {
  auto& open = world.Memory<OpenChallenges>();
  auto found = open.find(id);
  return found == open.end() ? nullptr : &found->second;
}

void CloseChallenge(World& world, int32_t id) {
  world.Memory<OpenChallenges>().erase(id);
}

}  // namespace server
