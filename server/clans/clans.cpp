#include "server/clans/clans.hpp"

#include <algorithm>

#include "engine/base/unicode.hpp"
#include "server/clans/chat.hpp"
#include "server/modes/leagues/standing.hpp"
#include "server/world/tables.hpp"

namespace server {

static constexpr int32_t kAdminPower = 127;

int32_t NextNumber(World& world, const char* counter) {
  return CountUp(world.Stored("clan_counters"), counter);
}

// ---- clans

ValueTable* FindClan(World& world, int32_t id) {
  const Value& clan = world.Stored("clans")[std::to_string(id)];
  return clan.IsTable() ? &clan.AsTable() : nullptr;
}

std::vector<ValueTable*> AllClans(World& world) {
  std::vector<ValueTable*> clans;
  for (auto& [id, clan] : world.Stored("clans")) clans.push_back(&clan.AsTable());
  return clans;
}

ValueTable* FindClanNamed(World& world, const std::string& name) {
  for (ValueTable* clan : AllClans(world))
    if (engine::ToLower((*clan)["name"].AsText()) == engine::ToLower(name)) return clan;
  return nullptr;
}

ValueTable& FoundClan(World& world, ValueTable settings) {
  int32_t id = NextNumber(world, "clan");
  settings.Set("id", id);
  world.Stored("clans").Set(std::to_string(id), std::move(settings));
  return *FindClan(world, id);
}

int32_t ClanIdOf(const ValueTable& player) {
  return CountOf(player["team_id"]);
}

ValueTable* ClanOf(World& world, const ValueTable& player) {
  return FindClan(world, ClanIdOf(player));
}

std::vector<ValueTable*> MembersOf(World& world, int32_t clan) {
  std::vector<ValueTable*> members;
  for (const Value& player : world.players.All())
    if (clan && ClanIdOf(player.AsTable()) == clan) members.push_back(&player.AsTable());
  return members;
}

int32_t ScoreOf(World& world, int32_t clan) {
  int32_t score = 0;
  for (ValueTable* member : MembersOf(world, clan)) score += PointsOf(*member);
  return score;
}

bool HasRoom(World& world, int32_t clan) {
  return std::ssize(MembersOf(world, clan)) < Setting(world, "TEAM_MAX_MEMBERS_COUNT");
}

// ---- roles

const Value& RoleNamed(const World& world, const std::string& slug) {
  for (const Value& role : world.data["clan_roles"].AsList())
    if (role["slug"].AsText() == slug) return role;
  throw std::invalid_argument("no clan has a role " + slug);
}

const Value& RoleOf(const World& world, const ValueTable& member) {
  return RoleNamed(world, member.Has("clan_role") ? member["clan_role"].AsText() : "member");
}

int32_t PowerOf(const World& world, const ValueTable& member) {
  return RoleOf(world, member)["power"].AsInt();
}

bool IsClanAdmin(const World& world, const ValueTable& member) {
  return PowerOf(world, member) >= kAdminPower;
}

static bool Leads(const ValueTable& member) {
  return member["clan_role"] == Value("leader");
}

void GiveRole(World& world, ValueTable& member, const Value& role) {
  member.Set("clan_role", role["slug"]);
  if (!Leads(member)) return;
  for (ValueTable* other : MembersOf(world, ClanIdOf(member)))
    if (other != &member && Leads(*other)) other->Set("clan_role", "officer");
}

// ---- coming and going

void JoinClan(World& world, ValueTable& player, const ValueTable& clan) {
  player.Set("clan_role", MembersOf(world, IdOf(clan)).empty() ? "leader" : "member");
  player.Set("team_id", IdOf(clan));
  player.Set("clan_name", clan["name"]);
  player.Set("clan_membership", NextNumber(world, "membership"));
  player.Set("clan_seen", LatestMessageOf(world, IdOf(clan)));
}

void LeaveClan(World& world, ValueTable& player) {
  const int32_t clan = ClanIdOf(player);
  const bool led = Leads(player);
  ShutOutOfChat(world, player);
  for (const char* key : {"team_id", "clan_name", "clan_role", "clan_membership", "clan_seen"})
    player.Remove(key);

  std::vector<ValueTable*> others = MembersOf(world, clan);
  if (others.empty()) {
    world.Stored("clans").Remove(std::to_string(clan));
    ChatOf(world, clan).clear();
  } else if (led) {
    auto rank = [&](ValueTable* one) { return std::pair(PowerOf(world, *one), PointsOf(*one)); };
    GiveRole(world, *std::ranges::max(others, {}, rank), RoleNamed(world, "leader"));
  }
}

// ---- the residents' clans, and player states

static ValueTable& ClanToJoin(World& world, const std::string& name) {
  if (ValueTable* clan = FindClanNamed(world, name)) return *clan;
  const Value& known = world.data["clans"][name];
  ValueTable settings = (known.IsTable() ? known : world.data["plain_clan"])["settings"].AsTable();
  settings.Set("name", name);
  return FoundClan(world, std::move(settings));
}

// A clan that doesn't exist is founded, and an empty name takes the player out of theirs.
static void SetClan(World& world, ValueTable& player, const Value& wanted) {
  const std::string name = wanted.AsText();
  if (ClanIdOf(player)) LeaveClan(world, player);
  if (name.empty()) return;
  JoinClan(world, player, ClanToJoin(world, name));
}

static void SetRole(World& world, ValueTable& player, const Value& slug) {
  GiveRole(world, player, RoleNamed(world, slug.AsText()));
}

// Once, for each clan of the data: who has which role, and what they have said so far.
static void SettleResidents(World& world) {
  if (world.Stored("clan_counters").Has("settled")) return;
  NextNumber(world, "settled");
  for (const Value& one : world.players.All()) {
    ValueTable& player = one.AsTable();
    if (!player.Has("clan_name")) continue;
    const Value name = player["clan_name"];
    if (!ClanIdOf(player)) SetClan(world, player, name);  // saved before clans were
    const Value& role = world.data["clans"][name.AsText()]["roles"][NameOf(player)];
    player.Set("clan_role", role.IsText() ? role : Value("member"));
  }
  for (auto& [name, clan] : world.data["clans"].AsTable())
    if (ValueTable* stored = FindClanNamed(world, name.AsText()))
      PostScript(world, IdOf(*stored), clan["chat"]);
}

std::string TextFor(const World& world, const ValueTable& reader, const std::string& key) {
  const std::string* language = reader["language"].Text();
  return world.Text(key, language ? *language : "fr");
}

// The list of members shows a slug as it comes, so each player gets them in their language.
static ValueTable ClanData(InHouseCall& call) {
  ValueList roles;
  for (const Value& role : call.world.data["clan_roles"].AsList()) {
    const std::string key = "_TEAM_MEMBER_ROLE_" + engine::ToUpper(role["slug"].AsText());
    roles.push_back(ValueTable{{"properties", ValueTable{{"id", role["id"]},
                                                         {"slug", TextFor(call.world, call.player, key)},
                                                         {"power", role["power"]}}}});
  }
  return InHouseSuccess({{"team_system_data", ValueTable{{"roles", roles}}}});
}

static void AddClanToProfile(World&, const ValueTable& player, ValueTable& reply) {
  if (player.Has("clan_name")) reply.Set("team", ValueTable{{"name", player["clan_name"]}});
}

void AddClans(Features& features) {
  AddClanCalls(features);
  AddChat(features);
  AddJoinRequests(features);
  AddClanChallenges(features);
  AddClanQuests(features);
  features.inHouseCalls.Add("DataLoader_getAllData", ClanData);
  features.profileReply.push_back(AddClanToProfile);
  features.start.push_back(SettleResidents);
  features.states.Add("clan", SetClan);
  features.states.Add("clan_role", SetRole);
}

}  // namespace server
