#include "networking/realtime/sfs2x_service.hpp"
#include "server/clans/clans.hpp"
#include "server/realtime/social_server.hpp"

namespace server {

using AshvarKradel::Networking::sfs2x::Sfs2XService;

static constexpr size_t kKeptMessages = 50;  // of each clan

namespace {

// Each clan has a room, which keeps its latest messages.
struct Chat {
  std::map<int, ValueList> messages;  // by the room, oldest first
  int lastMessage = 0;
};

}  // namespace

static void Welcome(World& world, Guest& guest) {
  SocialServer& social = *world.social;
  if (!guest.team) return social.Tell(guest, Sfs2XService::RP_NO_TEAM);
  social.Enter(guest,
               social.Room(guest.zone, "team " + std::to_string(guest.team), RoomServer::Door::Closed));
  const ValueList& kept = world.Memory<Chat>().messages[guest.room];
  if (!kept.empty()) social.Tell(guest, Sfs2XService::RP_MSGS_RECEIVED, {{"team_messages", kept}});
}

static void Post(World& world, int room, const ValueTable& message) {
  ValueList& kept = world.Memory<Chat>().messages[room];
  kept.push_back(message);
  if (kept.size() > kKeptMessages) kept.erase(kept.begin());
  world.social->TellRoom(room, Sfs2XService::RP_MSGS_RECEIVED, {{"team_messages", Value::List({message})}});
}

static void Pong(SocialCall& call) {
  call.Answer(Sfs2XService::RP_PONG);
}

// Each level of a record has a table of its own, under the level's name.
static Value Record(const char* className, int id, ValueTable levels) {
  levels.Set("className", className);
  levels.Set("HeritablePersistentObject", Value::Table({{"id", id}}));
  return levels;
}

static void SendMessage(SocialCall& call) {
  auto* text = call.parameters["message"].Text();
  if (!text || text->empty() || !call.guest.room) return;
  int id = ++call.world.Memory<Chat>().lastMessage, now = int(call.world.Now());
  Value message = Record("MessageText", id,
                         {{"Message", Value::Table({{"mailbox_recepter_id", 0}, {"date", now}})},
                          {"MessageText", Value::Table({{"text", *text}})}});
  Value signature =
      Record("MessageSignaturePlayer", id,
             {{"MessageSignature", Value::Table()},
              {"MessageSignaturePlayer",
               Value::Table({{"player_id", call.guest.player}, {"player_name", call.guest.name}})}});
  Post(call.world, call.guest.room,
       {{"className", "MessageTextProxy"},
        {"MessageProxy", Value::Table({{"message", message}, {"signature", signature}})}});
}

void AddChat(Features& features) {
  features.socialWelcome.push_back(Welcome);
  features.socialCommands.Add(Sfs2XService::RQ_PING, Pong);
  features.socialCommands.Add(Sfs2XService::RQ_SEND_TEAM_MESSAGE, SendMessage);
}

}  // namespace server
