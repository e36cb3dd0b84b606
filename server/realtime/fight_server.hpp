#pragma once
#include "server/realtime/room_server.hpp"

namespace server {

// Finds opponents and runs the matches.
class FightServer {
 public:
  FightServer(World& world, Faults& faults, int port = 0);
  int Port() const { return _rooms.Port(); }
  HttpAnswer AnswerHttp(const HttpCall& call) { return _rooms.AnswerHttp(call); }

 private:
  RoomServer _rooms;
};

// One command of a player, for the function that answers it.
struct FightCall {
  World& world;
  RoomServer& rooms;
  Guest& guest;
  const engine::Value& arguments;  // a list

  void AnswerText(const std::string& command, const std::vector<std::string>& texts = {}) const;
  void AnswerJson(const std::string& command, engine::ValueTable data) const;
};

// From the command's word to what answers it. Each feature has a file that adds its own.
using FightCommands = std::map<std::string, void (*)(FightCall&)>;
void AddSearchCommands(FightCommands& commands);

}  // namespace server
