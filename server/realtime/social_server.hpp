#pragma once
#include "server/realtime/room_server.hpp"

namespace server {

// Where the members of a clan meet: each clan has a room, which keeps its latest messages in memory.
class SocialServer {
 public:
  SocialServer(World& world, Faults& faults, int port = 0);
  int Port() const { return _rooms.Port(); }
  HttpAnswer AnswerHttp(const HttpCall& call) { return _rooms.AnswerHttp(call); }

 private:
  friend struct SocialCall;
  std::map<int, engine::Value> _messages;  // by the room, oldest first
  int _lastMessage = 0;
  RoomServer _rooms;
};

// One command of a player, for the function that answers it.
struct SocialCall {
  World& world;
  SocialServer& server;
  Guest& guest;
  const engine::Value& parameters;  // a table

  void Answer(const char* command, engine::ValueTable parameters = {}) const;
  void AnswerRoom(const char* command, engine::ValueTable parameters) const;
  void Keep(engine::ValueTable message) const;  // and shows it to everybody in the room
  int NewMessageId() const { return ++server._lastMessage; }
};

// From the command's word to what answers it. Each feature has a file that adds its own.
using SocialCommands = std::map<std::string, void (*)(SocialCall&)>;
void AddChatCommands(SocialCommands& commands);

}  // namespace server
