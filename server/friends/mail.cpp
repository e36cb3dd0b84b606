#include "server/friends/mail.hpp"

#include <algorithm>

#include "server/friends/friends.hpp"
#include "server/shop/gifts.hpp"
#include "server/world/player_state.hpp"
#include "server/world/tables.hpp"

namespace server {

static constexpr size_t kMailsKept = 50;  // and all that are unread

static bool IsOpened(const Value& mail) {
  return mail["opened"] == Value(true);
}

void SendMail(World& world, ValueTable& player, const Value& mail) {
  ValueList& mails = player["mails"].AsList();
  const Value& attachments = mail["attachments"];
  int32_t id = mails.empty() ? 1 : mails.back()["id"].AsInt() + 1;
  if (auto oldest = std::ranges::find_if(mails, IsOpened);
      oldest != mails.end() && mails.size() >= kMailsKept)
    mails.erase(oldest);
  mails.push_back(ValueTable{{"id", id},
                             {"title", mail["title"].AsText()},
                             {"text", mail["text"].AsText()},
                             {"attachments", attachments.IsList() ? Copy(attachments) : Value::List()},
                             {"sent", world.Now()},
                             {"opened", false}});
}

static Value AsTheClientReadsIt(const GatewayCall& call, const Value& mail) {
  ValueList attachments;
  for (const Value& entry : mail["attachments"].AsList()) {
    ValueTable attachment = entry.AsTable();
    attachment.Set("id", int32_t(attachments.size()) + 1);
    attachment.Set("id_message", mail["id"]);
    attachments.push_back(std::move(attachment));
  }
  return ValueTable{{"id", mail["id"]},
                    {"title", call.world.Text(mail["title"].AsText(), call.language)},
                    {"full_text", call.world.Text(mail["text"].AsText(), call.language)},
                    {"date", DateText(mail["sent"].AsLong())},
                    {"source_type", "SYSTEM"},
                    {"opened", mail["opened"]},
                    {"attachements", attachments}};
}

static ValueTable Messages(GatewayCall& call) {
  ValueList messages;
  for (const Value& mail : (*call.player)["mails"].AsList())
    messages.push_back(AsTheClientReadsIt(call, mail));
  return Success({{"messages", messages}});
}

// Opening it again succeeds, and gives nothing.
static ValueTable OpenMessage(GatewayCall& call) {
  for (const Value& mail : (*call.player)["mails"].AsList()) {
    if (mail["id"] != call.parameters[0]) continue;
    if (!IsOpened(mail) && mail["attachments"].Size() > 0) GivePack(*call.player, mail["attachments"]);
    mail.AsTable().Set("opened", true);
    return Success();
  }
  return Refusal(call, "_SERVER_REFUSES");
}

static void SendWelcome(World& world, ValueTable& player) {
  if (!IsResident(player)) SendMail(world, player, world.data["welcome_mail"]);
}

static void SetMails(World& world, ValueTable& player, const Value& mails) {
  player.Set("mails", Value::List());
  for (const Value& mail : mails.AsList()) SendMail(world, player, mail);
}

void AddMail(Features& features) {
  features.calls.Add("PlayerMessages_getMessages", Messages);
  features.calls.Add("PlayerMessages_openMessage", OpenMessage);
  features.newPlayer.push_back(SendWelcome);
  features.states.Add("mails", SetMails);
}

}  // namespace server
