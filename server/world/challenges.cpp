#include "server/world/challenges.hpp"

#include "server/world/world.hpp"

namespace server {

using OpenChallenges = std::map<int32_t, Challenge>;

Challenge& OpenChallenge(World& world, int32_t from, int32_t to) {
  ValueTable& stored = world.Stored("challenges");  // a client may still hold an id of the last run
  int32_t id = int32_t(stored["last"].Number().value_or(0)) + 1;
  stored.Set("last", id);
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
