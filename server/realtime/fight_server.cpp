/*
 * Sets up the room server for fights: who may log in, where commands go and what happens when
 * somebody leaves. The commands themselves are answered by functions that features register; they
 * reply through FightCall, which passes texts on to TellText.
 */
#include "server/realtime/fight_server.hpp"

#include "networking/realtime/rq_rp.hpp"
#include "server/world/feature.hpp"

namespace server {

static std::string LogInFighter(Guest& guest, const Value& request) {
  // A returned text is the reason for a refusal, an empty one lets the guest in. He is named after
  // his connection's id, such as "guest 7".
  if (request["zone"] != Value(RQ_RP::ZONE_LOBBY)) return "there is no such zone";
  guest.zone = RQ_RP::ZONE_LOBBY;
  guest.name = "guest " + std::to_string(guest.id);
  return {};
}

static void AnswerFighter(World& world, Guest& guest, const std::string& command, const Value& request) {
  FightCall call{world, guest, request["parameters"]};
  // A command that no feature has registered gets no answer.
  if (auto* answer = AllFeatures().fightCommands.Find(command)) (*answer)(call);
}

static void MissFighter(World& world, Guest& guest) {
  for (auto* listener : AllFeatures().fightLeft) listener(world, guest);
}

static RoomServer::Rules FightRules(World& world) {
  // std::ref keeps bind_front from copying the world, which therefore has to outlive the server.
  return {.logIn = LogInFighter,
          .command = std::bind_front(AnswerFighter, std::ref(world)),
          .left = std::bind_front(MissFighter, std::ref(world))};
}

FightServer::FightServer(World& world, Faults& faults, int port)
    : RoomServer("fight", port, world, faults, FightRules(world)) {
  std::lock_guard lock(world.mutex);
  Room(RQ_RP::ZONE_LOBBY, "default", Door::Open);
}

// The second field is the room's number; nobody reads it.
void FightServer::TellText(const Guest& guest, const std::string& command,
                           const std::vector<std::string>& texts) {
  // Command "x" with texts "a" and "b" in room 3 becomes "x%3%a%b".
  std::string payload = command + "%" + std::to_string(guest.room);
  for (const std::string& text : texts) payload += "%" + text;
  Notify(guest, "extension", {{"format", "str"}, {"payload", payload}});
}

void FightServer::TellJson(const Guest& guest, const std::string& command, ValueTable data) {
  // Replaces any "_cmd" already in the data.
  data.Set("_cmd", command);
  Notify(guest, "extension", {{"format", "json"}, {"payload", std::move(data)}});
}

void FightCall::AnswerText(const std::string& command, const std::vector<std::string>& texts) const {
  world.fight->TellText(guest, command, texts);
}

}  // namespace server
