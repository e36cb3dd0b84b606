#include "server/realtime/social_server.hpp"

#include "server/world/feature.hpp"
#include "server/world/tables.hpp"

namespace server {

// The lobby knows players by their token, and sends them on to the zone they want.
static std::string LogIn(World& world, Guest& guest, const Value& request) {
  auto* token = request["parameters"]["token"].Text();
  auto* zone = request["parameters"]["target_zone"].Text();
  ValueTable* player = token ? world.players.Find("token", *token) : nullptr;
  if (!player || !zone) return "unknown player";
  guest.player = (*player)["id"].AsInt();
  guest.team = CountOf((*player)["team_id"]);
  guest.name = NameOf(*player);
  guest.zone = *zone;
  return {};
}

static void Welcome(World& world, Guest& guest) {
  for (auto* listener : AllFeatures().socialWelcome) listener(world, guest);
}

static void Answer(World& world, Guest& guest, const std::string& command, const Value& request) {
  SocialCall call{world, guest, request["parameters"]};
  if (auto* answer = AllFeatures().socialCommands.Find(command)) (*answer)(call);
}

static void Miss(World& world, Guest& guest) {
  for (auto* listener : AllFeatures().socialLeft) listener(world, guest);
}

static RoomServer::Rules SocialRules(World& world) {
  auto here = [&world](auto* rule) { return std::bind_front(rule, std::ref(world)); };
  return {here(LogIn), here(Welcome), here(Answer), here(Miss)};
}

SocialServer::SocialServer(World& world, Faults& faults, int port)
    : RoomServer("social", port, world, faults, SocialRules(world)) {}

static ValueTable Reply(const char* command, ValueTable parameters) {
  return {{"cmd", command}, {"params", std::move(parameters)}};
}

void SocialServer::Tell(const Guest& guest, const char* command, ValueTable parameters) {
  Notify(guest, "extension", Reply(command, std::move(parameters)));
}

void SocialCall::Answer(const char* command, ValueTable content) const {
  world.social->Tell(guest, command, std::move(content));
}

}  // namespace server
