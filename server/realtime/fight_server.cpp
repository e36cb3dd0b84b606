#include "server/realtime/fight_server.hpp"

#include "networking/realtime/rq_rp.hpp"
#include "server/world.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

static const FightCommands& Commands() {
  static const FightCommands commands = [] {
    FightCommands all;
    AddSearchCommands(all);
    return all;
  }();
  return commands;
}

static std::string LogIn(Guest& guest, const Value& request) {
  if (request["zone"] != Value(RQ_RP::ZONE_LOBBY)) return "there is no such zone";
  guest.zone = RQ_RP::ZONE_LOBBY;
  guest.name = "guest " + std::to_string(guest.id);
  return {};
}

FightServer::FightServer(World& world, Faults& faults, int port)
    : _rooms("fight", port, world, faults,
             {LogIn, {}, [this, &world](Guest& guest, const std::string& command, const Value& request) {
                FightCall call{world, _rooms, guest, request["parameters"]};
                auto found = Commands().find(command);
                if (found != Commands().end()) found->second(call);
              }}) {
  std::lock_guard lock(world.mutex);
  _rooms.Room(RQ_RP::ZONE_LOBBY, "default", RoomServer::Door::Open);
}

// The second field is the room's number; nobody reads it.
void FightCall::AnswerText(const std::string& command, const std::vector<std::string>& texts) const {
  std::string payload = command + "%" + std::to_string(guest.room);
  for (const std::string& text : texts) payload += "%" + text;
  rooms.Tell(guest, "extension", {{"format", "str"}, {"payload", payload}});
}

void FightCall::AnswerJson(const std::string& command, ValueTable data) const {
  data.Set("_cmd", command);
  rooms.Tell(guest, "extension", {{"format", "json"}, {"payload", std::move(data)}});
}

}  // namespace server
