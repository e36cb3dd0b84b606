#pragma once
#include "server/realtime/room_server.hpp"

namespace server {

// Finds opponents and runs the matches.
class FightServer : public RoomServer {
 public:
  FightServer(World& world, Faults& faults, int port = 0);
  void TellText(const Guest& guest, const std::string& command, const std::vector<std::string>& texts = {});
  void TellJson(const Guest& guest, const std::string& command, engine::ValueTable data);
};

// One command of a player, for the function that answers it.
struct FightCall {
  World& world;
  Guest& guest;
  const engine::Value& arguments;  // a list

  void AnswerText(const std::string& command, const std::vector<std::string>& texts = {}) const;
};

}  // namespace server
