/*
 * Answers two of the social server's commands: a ping, and a message to the room. A message is
 * wrapped in nested records, text and signature, before it goes to the call's Keep.
 * AddChatCommands enters both functions in the command table under their request names.
 */
#include "networking/realtime/sfs2x_service.hpp"
#include "server/realtime/social_server.hpp"

namespace server {

using AshvarKradel::Networking::sfs2x::Sfs2XService;
using engine::Value;
using engine::ValueTable;

static void Pong(SocialCall& call) {
  call.Answer(Sfs2XService::RP_PONG);
}

// Each level of a record has a table of its own, under the level's name.
static Value Record(const char* className, int id, ValueTable levels) {
  // Works on its own copy of the levels, and adds the class name and the id that every record
  // carries.
  levels.Set("className", className);
  levels.Set("HeritablePersistentObject", Value::Table({{"id", id}}));
  return levels;
}

static void SendMessage(SocialCall& call) {
  auto* text = call.parameters["message"].Text();
  // Without text, or from a guest who is in no room, the message is dropped without an answer.
  if (!text || text->empty() || !call.guest.room) return;
  // One id serves both the text and its signature, which ties the two together.
  int id = call.NewMessageId(), now = int(engine::DateTime::UtcNow().UnixSeconds());
  Value message = Record("MessageText", id,
                         {{"Message", Value::Table({{"mailbox_recepter_id", 0}, {"date", now}})},
                          {"MessageText", Value::Table({{"text", *text}})}});
  Value signature =
      Record("MessageSignaturePlayer", id,
             {{"MessageSignature", Value::Table()},
              {"MessageSignaturePlayer",
               Value::Table({{"player_id", call.guest.player}, {"player_name", call.guest.name}})}});
  call.Keep({{"className", "MessageTextProxy"},
             {"MessageProxy", Value::Table({{"message", message}, {"signature", signature}})}});
}

void AddChatCommands(SocialCommands& commands) {
  commands[Sfs2XService::RQ_PING] = Pong;
  commands[Sfs2XService::RQ_SEND_TEAM_MESSAGE] = SendMessage;
}

}  // namespace server
