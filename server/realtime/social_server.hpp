#pragma once
#include "server/realtime/room_server.hpp"

namespace server {

// Where the members of a clan meet.
class SocialServer : public RoomServer {
 public:
  SocialServer(World& world, Faults& faults, int port = 0);
  void Tell(const Guest& guest, const char* command, engine::ValueTable parameters = {});
};

// One command of a player, for the function that answers it.
struct SocialCall {
  World& world;
  Guest& guest;
  const engine::Value& parameters;  // a table

  void Answer(const char* command, engine::ValueTable parameters = {}) const;
};

}  // namespace server
