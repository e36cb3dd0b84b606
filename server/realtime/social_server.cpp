#include "server/realtime/social_server.hpp"

#include "networking/realtime/sfs2x_service.hpp"
#include "server/world.hpp"

namespace server {

using AshvarKradel::Networking::sfs2x::Sfs2XService;
using engine::Value;
using engine::ValueTable;

static constexpr size_t kKeptMessages = 50;  // of each clan

static const SocialCommands& Commands() {
  static const SocialCommands commands = [] {
    SocialCommands all;
    AddChatCommands(all);
    return all;
  }();
  return commands;
}

// The lobby knows players by their token, and sends them on to the zone they want.
static std::string LogIn(World& world, Guest& guest, const Value& request) {
  auto* token = request["parameters"]["token"].Text();
  auto* zone = request["parameters"]["target_zone"].Text();
  ValueTable* player = token ? world.players.Find("token", *token) : nullptr;
  if (!player || !zone) return "unknown player";
  guest.player = (*player)["id"].AsInt();
  guest.team = int((*player)["team_id"].Number().value_or(0));
  if (auto* name = (*player)["pseudo"].Text()) guest.name = *name;
  guest.zone = *zone;
  return {};
}

SocialServer::SocialServer(World& world, Faults& faults, int port)
    : _rooms("social", port, world, faults,
             {[&world](Guest& guest, const Value& request) { return LogIn(world, guest, request); },
              [this, &world](Guest& guest) {
                SocialCall call{world, *this, guest, Value::None()};
                if (!guest.team) return call.Answer(Sfs2XService::RP_NO_TEAM);
                std::string name = "team " + std::to_string(guest.team);
                _rooms.Enter(guest, _rooms.Room(guest.zone, name, RoomServer::Door::Closed));
                if (Value kept = _messages[guest.room]; kept.Size() > 0)
                  call.Answer(Sfs2XService::RP_MSGS_RECEIVED, {{"team_messages", kept}});
              },
              [this, &world](Guest& guest, const std::string& command, const Value& request) {
                SocialCall call{world, *this, guest, request["parameters"]};
                auto found = Commands().find(command);
                if (found != Commands().end()) found->second(call);
              }}) {}

static ValueTable Reply(const char* command, ValueTable parameters) {
  return {{"cmd", command}, {"params", std::move(parameters)}};
}

void SocialCall::Answer(const char* command, ValueTable content) const {
  server._rooms.Tell(guest, "extension", Reply(command, std::move(content)));
}

void SocialCall::AnswerRoom(const char* command, ValueTable content) const {
  server._rooms.TellRoom(guest.room, "extension", Reply(command, std::move(content)));
}

void SocialCall::Keep(ValueTable message) const {
  Value& kept = server._messages[guest.room];
  // Into a new list: the old one may still be on its way.
  engine::ValueList messages = kept.IsNone() ? engine::ValueList() : kept.AsList();
  messages.push_back(message);
  if (messages.size() > kKeptMessages) messages.erase(messages.begin());
  kept = std::move(messages);
  AnswerRoom(Sfs2XService::RP_MSGS_RECEIVED, {{"team_messages", Value::List({std::move(message)})}});
}

}  // namespace server
