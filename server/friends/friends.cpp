#include "server/world/feature.hpp"

namespace server {

void AddFriends(Features&) {}

}  // namespace server
