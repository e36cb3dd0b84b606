#pragma once
#include <map>
#include <string>
#include <vector>

#include "server/realtime/room_server.hpp"

namespace server {

// In the world's memory: who is listed in a room without having a link, as residents are. Their ids are
// negative, so that none is a connection's.
struct Bystanders {
  std::map<std::string, std::vector<Guest>> byRoomName;
};

}  // namespace server
