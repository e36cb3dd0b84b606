#include "server/clans/chat.hpp"

#include <set>

#include "engine/base/unicode.hpp"
#include "networking/realtime/sfs2x_service.hpp"
#include "server/realtime/bystanders.hpp"
#include "server/realtime/social_server.hpp"

namespace server {

using AshvarKradel::Networking::sfs2x::Sfs2XService;

static constexpr size_t kKeptMessages = 50;  // of each clan
static constexpr int kLongestMessage = 200;

namespace {

struct Listeners {
  std::set<int> guests;  // a player may have several links
};

}  // namespace

// ---- entries

Value Record(const char* className, int32_t id, ValueTable levels) {
  levels.Set("className", className);
  levels.Set("HeritablePersistentObject", ValueTable{{"id", id}});
  return levels;
}

// Clients know an entry by the id of its signature.
Value ChatEntry(World& world, const ValueTable& sender, const std::string& kind, ValueTable ofMessage,
                ValueTable ofProxy) {
  const int32_t id = NextNumber(world, "message");
  Value message = Record(kind.c_str(), id,
                         {{"Message", ValueTable{{"mailbox_recepter_id", 0}, {"date", int32_t(world.Now())}}},
                          {kind, std::move(ofMessage)}});
  Value signature = Record(
      "MessageSignaturePlayer", id,
      {{"MessageSignature", Value::Table()},
       {"MessageSignaturePlayer", ValueTable{{"player_id", IdOf(sender)}, {"player_name", NameOf(sender)}}}});
  return ValueTable{{"className", kind + "Proxy"},
                    {"MessageProxy", ValueTable{{"message", message}, {"signature", signature}}},
                    {kind + "Proxy", std::move(ofProxy)}};
}

static Value TextEntry(World& world, const ValueTable& sender, const std::string& text) {
  return ChatEntry(world, sender, "MessageText", {{"text", text}});
}

bool FitsInChat(const std::string& words) {
  return engine::CountLetters(words) <= kLongestMessage;
}

ValueList& ChatOf(World& world, int32_t clan) {
  ValueTable& chats = world.Stored("clan_chats");
  if (!chats.Has(std::to_string(clan))) chats.Set(std::to_string(clan), Value::List());
  return chats[std::to_string(clan)].AsList();
}

int32_t LatestMessageOf(World& world, int32_t clan) {
  const ValueList& chat = ChatOf(world, clan);
  return chat.empty() ? 0
                      : chat.back()["MessageProxy"]["signature"]["HeritablePersistentObject"]["id"].AsInt();
}

void Post(World& world, int32_t clan, const Value& entry) {
  ValueList& chat = ChatOf(world, clan);
  chat.push_back(entry);
  if (chat.size() > kKeptMessages) chat.erase(chat.begin());
  TellClan(world, clan, Sfs2XService::RP_MSGS_RECEIVED, {{"team_messages", Value::List({entry})}});
}

// ---- the room

static std::vector<Guest*> GuestsInRooms(World& world) {
  std::vector<Guest*> guests;
  for (int id : world.Memory<Listeners>().guests)
    if (Guest* guest = world.social->Find(id); guest && guest->room) guests.push_back(guest);
  return guests;
}

void TellClan(World& world, int32_t clan, const char* command, ValueTable parameters) {
  for (Guest* guest : GuestsInRooms(world))
    if (guest->team == clan) world.social->Tell(*guest, command, parameters);
}

static std::vector<Guest> ResidentsInChat(World& world, int32_t clan) {
  std::vector<Guest> residents;
  for (const ValueTable* member : MembersOf(world, clan))
    if (IsResident(*member) && world.IsOnline(*member))
      residents.push_back({.id = -IdOf(*member), .name = NameOf(*member)});
  return residents;
}

// A line of the residents' script has a key, and each reads it in their own language.
static Value AsReadBy(World& world, const ValueTable& reader, const Value& entry) {
  if (!entry["key"].IsText()) return entry;
  ValueTable read = entry.AsTable(), proxy = read["MessageProxy"].AsTable(),
             message = proxy["message"].AsTable();
  message.Set("MessageText", ValueTable{{"text", TextFor(world, reader, entry["key"].AsText())}});
  proxy.Set("message", message);
  read.Set("MessageProxy", proxy);
  return read;
}

static void Welcome(World& world, Guest& guest) {
  SocialServer& social = *world.social;
  if (!guest.team) return social.Tell(guest, Sfs2XService::RP_NO_TEAM);
  world.Memory<Listeners>().guests.insert(guest.id);
  const std::string room = "team " + std::to_string(guest.team);
  world.Memory<Bystanders>().byRoomName[room] = ResidentsInChat(world, guest.team);
  social.Enter(guest, social.Room(guest.zone, room, RoomServer::Door::Closed));
  ValueList entries = ChatOf(world, guest.team);
  if (const ValueTable* reader = world.players.OfId(guest.player))
    for (Value& entry : entries) entry = AsReadBy(world, *reader, entry);
  for (const Value& challenge : OpenChallengesOf(world, guest.team)) entries.push_back(challenge);
  if (!entries.empty()) social.Tell(guest, Sfs2XService::RP_MSGS_RECEIVED, {{"team_messages", entries}});
}

static void ForgetListener(World& world, Guest& guest) {
  world.Memory<Listeners>().guests.erase(guest.id);
}

void ShutOutOfChat(World& world, const ValueTable& player) {
  WithdrawChallenge(world, IdOf(player));
  for (Guest* guest : GuestsInRooms(world)) {
    if (guest->player != IdOf(player)) continue;
    world.social->Leave(*guest);
    world.social->Tell(*guest, Sfs2XService::RP_NO_TEAM);
  }
}

ValueTable* SpeakerOf(SocialCall& call) {
  return call.guest.room ? call.world.players.OfId(call.guest.player) : nullptr;
}

// ---- commands

static void Pong(SocialCall& call) {
  call.Answer(Sfs2XService::RP_PONG);
}

static void SendMessage(SocialCall& call) {
  ValueTable* speaker = SpeakerOf(call);
  auto* text = call.parameters["message"].Text();
  if (speaker && text && !text->empty() && FitsInChat(*text))
    Post(call.world, call.guest.team, TextEntry(call.world, *speaker, *text));
}

static void MarkSeen(SocialCall& call) {
  const Value& id = call.parameters["message_id"];
  if (ValueTable* reader = SpeakerOf(call); reader && id.GetKind() == Value::Kind::Int)
    reader->Set("clan_seen", id);
}

// ---- residents

static const ValueTable& NamedIn(World& world, const Value& line, const char* key) {
  if (const ValueTable* player = world.players.OfId(line[key].AsInt())) return *player;
  throw std::invalid_argument("a line of the chat names nobody");
}

static Value ScriptedEntry(World& world, const Value& line) {
  const ValueTable& sender = NamedIn(world, line, "from");
  if (line["text"].IsText()) return TextEntry(world, sender, line["text"].AsText());
  if (line["key"].IsText()) {
    Value entry = TextEntry(world, sender, TextFor(world, sender, line["key"].AsText()));
    entry.AsTable().Set("key", line["key"]);
    return entry;
  }
  if (line["kind"].IsText()) return ChatEntry(world, sender, line["kind"].AsText(), line["says"].AsTable());
  const int32_t own = line["score"][size_t(0)].AsInt(), others = line["score"][1].AsInt();
  return ResultEntry(world, sender, {NameOf(sender), own, own > others},
                     {NameOf(NamedIn(world, line, "against")), others, others > own});
}

void PostScript(World& world, int32_t clan, const Value& lines) {
  for (const Value& line : lines.AsList()) {
    Value entry = ScriptedEntry(world, line);
    const double seconds = 60 * line["minutes_ago"].Number().value_or(0);
    entry["MessageProxy"]["message"]["Message"].AsTable().Set("date", int32_t(double(world.Now()) - seconds));
    if (line["unsigned"] == Value(true))
      entry["MessageProxy"]["signature"].AsTable().Set("className", "MessageSignature");
    Post(world, clan, entry);
  }
}

ValueTable* ResidentOnline(World& world, int32_t clan) {
  for (ValueTable* member : MembersOf(world, clan))
    if (IsResident(*member) && world.IsOnline(*member)) return member;
  return nullptr;
}

void GreetNewcomer(World& world, const ValueTable& player) {
  const int32_t clan = ClanIdOf(player);
  const ValueTable* resident = ResidentOnline(world, clan);
  if (!resident) return;
  const ValueTable* reader = &player;
  for (const ValueTable* member : MembersOf(world, clan))
    if (IsResident(*reader) && !IsResident(*member)) reader = member;
  std::string greeting = TextFor(world, *reader, "_CLAN_GREETING");
  greeting.replace(greeting.find("{0}"), 3, NameOf(player));
  world.After(ResidentDelay(*resident), [&world, clan, greeting] {
    if (const ValueTable* greeter = ResidentOnline(world, clan))
      Post(world, clan, TextEntry(world, *greeter, greeting));
  });
}

static void SetChat(World& world, ValueTable& player, const Value& lines) {
  PostScript(world, ClanIdOf(player), lines);
}

void AddChat(Features& features) {
  features.socialWelcome.push_back(Welcome);
  features.socialLeft.push_back(ForgetListener);
  features.socialCommands.Add(Sfs2XService::RQ_PING, Pong);
  features.socialCommands.Add(Sfs2XService::RQ_SEND_TEAM_MESSAGE, SendMessage);
  features.socialCommands.Add(Sfs2XService::RQ_LAST_MESSAGE_ID_SEEN, MarkSeen);
  features.states.Add("clan_chat", SetChat);
}

}  // namespace server
