/*
 * Answers the client's calls about clans: looking them up, searching, ranking, founding, editing,
 * joining, leaving and changing ranks. AddClanCalls binds each call's name to a handler, which
 * reads the parameters, checks them and returns a message or a refusal. Checks come before
 * changes, so a refused call leaves the world as it was. The Why functions return the word for the
 * refusal, or null when nothing stands in the way. ClanRecord and MemberRecord build the nested
 * records that the replies share.
 */
#include <algorithm>
#include <set>

#include "engine/base/alphabet.hpp"
#include "engine/base/unicode.hpp"
#include "server/clans/chat.hpp"
#include "server/modes/leagues/standing.hpp"

// The client sends most of these again when a reply is lost, so what is done already counts as a success.
namespace server {

// Both are counted in letters, not bytes, and the limit itself is still allowed: a name of 24
// passes, one of 25 does not.
static constexpr int kLongestClanName = 24, kLongestDescription = 200;
static constexpr size_t kMostListed = 50;

static ValueTable Refused(const char* why) {
  return InHouseErrors({why});
}

// The result may be null, so handlers must test it before they use it.
static ValueTable* AskedClan(InHouseCall& call) {
  return FindClan(call.world, call.parameters["team_id"].AsInt());
}

// ---- as the client reads them

// What residents say of their clan is a text of the game, until a player writes another.
static Value DescriptionOf(const InHouseCall& call, const ValueTable& clan) {
  const Value& description = clan["description"];
  const bool isOfResidents =
      description == call.world.data["clans"][clan["name"].AsText()]["settings"]["description"];
  return isOfResidents ? Value(TextFor(call.world, call.player, description.AsText())) : description;
}

// Member count and score are worked out anew for each record, not read from the clan's own table.
static Value ClanRecord(const InHouseCall& call, const ValueTable& clan) {
  World& world = call.world;
  return Record("Team", IdOf(clan),
                {{"Team", ValueTable{{"name", clan["name"]},
                                     {"description", DescriptionOf(call, clan)},
                                     {"type", clan["type"]},
                                     {"location", clan["location"]},
                                     {"members_count", int32_t(MembersOf(world, IdOf(clan)).size())},
                                     {"score", ScoreOf(world, IdOf(clan))},
                                     {"minimum_score_requirment", clan["minimum"]}}}});
}

static Value MemberRecord(World& world, const ValueTable& player) {
  Value membership = Record("TeamMember", player["clan_membership"].AsInt(),
                            {{"TeamMember", ValueTable{{"player_id", IdOf(player)},
                                                       {"team_id", ClanIdOf(player)},
                                                       {"role_id", RoleOf(world, player)["id"]},
                                                       {"last_message_id_seen", player["clan_seen"]}}}});
  return ValueTable{{"TeamMemberProxy", ValueTable{{"team_member", membership},
                                                   {"member_name", NameOf(player)},
                                                   {"player_score", PointsOf(player)},
                                                   {"avatar", player["avatar"]},
                                                   {"league", LeagueOf(world, player)}}}};
}

static ValueTable WithMembers(const InHouseCall& call, const ValueTable& clan) {
  World& world = call.world;
  ValueList members;
  for (ValueTable* member : MembersOf(world, IdOf(clan))) members.push_back(MemberRecord(world, *member));
  return {{"team", ClanRecord(call, clan)}, {"members", members}};
}

static ValueTable BestFirst(const InHouseCall& call, std::vector<ValueTable*> clans) {
  World& world = call.world;
  std::map<ValueTable*, int32_t> scores;
  // Each score is computed once before sorting, so that comparisons only read the map.
  for (ValueTable* clan : clans) scores[clan] = ScoreOf(world, IdOf(*clan));
  // Highest score first; clans with equal scores keep the order in which they came.
  std::ranges::stable_sort(clans, std::greater(), [&](ValueTable* clan) { return scores[clan]; });
  // Cut only after sorting, or the best could be lost. The minimum matters as well: resizing a
  // shorter list to 50 would append null pointers, which the loop below would follow.
  clans.resize(std::min(clans.size(), kMostListed));
  ValueList teams;
  for (ValueTable* clan : clans) teams.push_back(ClanRecord(call, *clan));
  return InHouseMessage({{"teams", teams}});
}

// ---- looking

static ValueTable ClanOfPlayer(InHouseCall& call) {
  ValueTable* player = call.world.players.OfId(call.parameters["player_id"].AsInt());
  ValueTable* clan = player ? ClanOf(call.world, *player) : nullptr;
  // The reply is a list even though it holds one clan at most; an unknown player or one without a
  // clan gives an empty list.
  return InHouseMessage({{"teams", clan ? Value::List({WithMembers(call, *clan)}) : Value::List()}});
}

static ValueTable Details(InHouseCall& call) {
  ValueTable* clan = AskedClan(call);
  return InHouseMessage(clan ? WithMembers(call, *clan) : ValueTable());
}

// Null when the player may join, or ask to.
static const char* WhyNotIn(World& world, const ValueTable& player, const ValueTable& clan) {
  // Only closed clans are refused for their type here. One that takes members by invitation
  // passes, and the callers decide whether to join or to ask.
  if (clan["type"] == Value("closed")) return "_CLAN_NOT_ALLOWED";
  if (PointsOf(player) < clan["minimum"].AsInt()) return "_ERROR_SOURCE_PLAYER_INSUFISANT_POWER";
  return HasRoom(world, IdOf(clan)) ? nullptr : "_CLAN_FULL";
}

static bool IsSought(InHouseCall& call, const ValueTable& clan) {
  const ValueTable& wish = call.parameters;
  // Clans store their location in capitals, as ReadSettings writes it, so the wish must be raised
  // too before they are compared. An empty one matches every clan.
  const std::string origin = engine::ToUpper(wish["team_origin"].AsText());
  const auto members = std::ssize(MembersOf(call.world, IdOf(clan)));
  // All conditions must hold, and both member limits are inclusive: with 5 to 10 wanted, a clan of
  // 10 is listed and one of 11 is not. The last condition drops clans the player could neither
  // join nor ask, but only when the client wants that.
  return engine::NameContains(clan["name"].AsText(), wish["team_name"].AsText()) &&
         (origin.empty() || origin == clan["location"].AsText()) &&
         members >= wish["team_member_min"].AsInt() && members <= wish["team_member_max"].AsInt() &&
         ScoreOf(call.world, IdOf(clan)) >= wish["team_score_min"].AsInt() &&
         !(wish["team_only_match"].AsBool() && WhyNotIn(call.world, call.player, clan));
}

static ValueTable SearchClans(InHouseCall& call) {
  std::vector<ValueTable*> clans = AllClans(call.world);
  std::erase_if(clans, [&](ValueTable* clan) { return !IsSought(call, *clan); });
  return BestFirst(call, std::move(clans));
}

static ValueTable TopClans(InHouseCall& call) {
  return BestFirst(call, AllClans(call.world));
}

// Equal scores share a place, as in the client's list.
static ValueTable Ranking(InHouseCall& call) {
  const int32_t own = ScoreOf(call.world, call.parameters["team_id"].AsInt());
  // A set keeps each better score once, so clans that tie take up one place together. With an own
  // score of 50 and others of 80, 80 and 60, it holds two values and the rank is 3.
  std::set<int32_t> better;
  for (ValueTable* clan : AllClans(call.world))
    if (int32_t score = ScoreOf(call.world, IdOf(*clan)); score > own) better.insert(score);
  return InHouseMessage({{"ranking", int32_t(better.size()) + 1}});
}

// ---- founding and editing

static bool ReadSettings(const ValueTable& wish, ValueTable& clan) {
  const std::string &description = wish["team_description"].AsText(), &type = wish["team_type"].AsText();
  const std::string location = engine::ToUpper(wish["team_location"].AsText());
  const int32_t minimum = wish["team_score_requirment"].AsInt();
  // Everything is tested before the first Set. Modify passes the stored clan itself, so a failure
  // halfway would otherwise leave it partly changed.
  if (type != "opened" && type != "invitation" && type != "closed") return false;
  // The location may be empty and has at most three bytes; a minimum of 0 lets everyone in.
  if (engine::CountLetters(description) > kLongestDescription || location.size() > 3 || minimum < 0)
    return false;
  clan.Set("description", description);
  clan.Set("type", type);
  clan.Set("location", location);
  clan.Set("minimum", minimum);
  return true;
}

// The client knows these words.
static const char* WhyNotNamed(World& world, const std::string& name) {
  // Null means that the name can be used. The tests on the text come first, and the search through
  // existing clans runs only for a name that passes them.
  if (name.empty()) return "empty name";
  if (engine::CountLetters(name) > kLongestClanName) return "Bad team name";
  if (VisibleLetters(name) == 0) return "Illegal name";
  return FindClanNamed(world, name) ? "Already used name" : nullptr;
}

static ValueTable Create(InHouseCall& call) {
  std::string name = call.parameters["team_name"].AsText();
  // Cuts spaces at the end, then at the start: for "  Iron  " the first erase begins at 6 and the
  // second removes 2. A name of spaces only finds no letter, npos + 1 wraps to 0, and everything
  // is erased, so WhyNotNamed then sees an empty name.
  name.erase(name.find_last_not_of(' ') + 1).erase(0, name.find_first_not_of(' '));
  if (ClanIdOf(call.player)) return Refused("_CLAN_ALREADY_MEMBER");
  if (const char* why = WhyNotNamed(call.world, name)) return Refused(why);
  ValueTable settings{{"name", name}};
  // The settings are gathered in a table of their own, so that no clan exists yet if one of them
  // is refused.
  if (!ReadSettings(call.parameters, settings)) return Refused("_CLAN_NOT_ALLOWED");
  ValueTable& clan = FoundClan(call.world, std::move(settings));
  // The founder must have joined before the reply is built, since it describes the clan with its
  // member and the leader's membership.
  JoinClan(call.world, call.player, clan);
  return InHouseMessage(
      {{"team", ClanRecord(call, clan)}, {"leader", MemberRecord(call.world, call.player)}});
}

static ValueTable Modify(InHouseCall& call) {
  ValueTable* clan = AskedClan(call);
  // ReadSettings has to stay last because it writes to the clan; the tests before it stop
  // strangers and ordinary members. The name is not among the settings, so it cannot be changed
  // here.
  if (!clan || clan != ClanOf(call.world, call.player) || !IsClanAdmin(call.world, call.player) ||
      !ReadSettings(call.parameters, *clan))
    return Refused("_CLAN_NOT_ALLOWED");
  return InHouseMessage({{"team", ClanRecord(call, *clan)}});
}

// ---- coming and going

static const char* WhyNoWayIn(InHouseCall& call, const ValueTable* clan, const char* type) {
  // Must come first, as the type is read through the pointer below. Type is the one the call
  // requires, so an open clan cannot be asked and one by invitation cannot be joined directly.
  if (!clan) return "_CLAN_UNKNOWN";
  if (ClanIdOf(call.player)) return "_CLAN_ALREADY_MEMBER";
  return (*clan)["type"] == Value(type) ? WhyNotIn(call.world, call.player, *clan) : "_CLAN_NOT_ALLOWED";
}

static ValueTable JoinOpenClan(InHouseCall& call) {
  ValueTable* clan = AskedClan(call);
  // A player who is already in this clan skips the block and gets the same reply as after joining,
  // without a second greeting. A null clan enters the block and is refused there, so the pointer
  // can be followed afterwards.
  if (!clan || clan != ClanOf(call.world, call.player)) {
    if (const char* why = WhyNoWayIn(call, clan, "opened")) return Refused(why);
    JoinClan(call.world, call.player, *clan);
    GreetNewcomer(call.world, call.player);
  }
  return InHouseMessage(
      {{"team", ClanRecord(call, *clan)}, {"member", MemberRecord(call.world, call.player)}});
}

static ValueTable AskToJoin(InHouseCall& call) {
  ValueTable* clan = AskedClan(call);
  const std::string& words = call.parameters["message"].AsText();
  // This also refuses a null clan, which is why its id may be read further down.
  if (const char* why = WhyNoWayIn(call, clan, "invitation")) return Refused(why);
  if (!FitsInChat(words)) return Refused("_CLAN_NOT_ALLOWED");
  PostJoinRequest(call.world, IdOf(*clan), call.player, words);
  return InHouseMessage({});
}

static ValueTable Quit(InHouseCall& call) {
  // Leaves only when the named clan is the player's own. Otherwise nothing changes and the reply
  // is still a success, so a repeated call does no harm.
  if (ValueTable* clan = AskedClan(call); clan && clan == ClanOf(call.world, call.player))
    LeaveClan(call.world, call.player);
  return InHouseMessage({});
}

// ---- ranks

static ValueTable* AskedMember(InHouseCall& call) {
  for (const Value& player : call.world.players.All())
    if (player["clan_membership"] == Value(call.parameters["member_id"].AsInt())) return &player.AsTable();
  return nullptr;
}

static bool StandsAbove(InHouseCall& call, const ValueTable* member) {
  // Power must be strictly lower, so nobody can act on an equal or on themselves. A null member
  // gives false.
  return member && ClanIdOf(*member) == ClanIdOf(call.player) &&
         PowerOf(call.world, *member) < PowerOf(call.world, call.player);
}

static ValueTable Expel(InHouseCall& call) {
  ValueTable* member = AskedMember(call);
  // No member with this number counts as already expelled and is answered with success. ChangeRank
  // differs: there StandsAbove turns a missing member into a refusal.
  if (member && !StandsAbove(call, member)) return Refused("_CLAN_NOT_ALLOWED");
  if (member) LeaveClan(call.world, *member);
  return InHouseMessage({});
}

// The data lists the roles from the strongest down.
template <int step>
static ValueTable ChangeRank(InHouseCall& call) {
  ValueTable* member = AskedMember(call);
  if (!StandsAbove(call, member)) return Refused("_CLAN_NOT_ALLOWED");
  const ValueList& roles = call.world.data["clan_roles"].AsList();
  // A smaller index is a stronger role, so -1 promotes and +1 demotes. With four roles, a member
  // at index 2 moves to 1 or 3; demoting from 3 gives 4, which lies past the end and is refused.
  auto place = std::ranges::find(roles, RoleOf(call.world, *member)) - roles.begin() + step;
  if (place >= std::ssize(roles)) return Refused("_CLAN_NOT_ALLOWED");
  GiveRole(call.world, *member, roles[size_t(place)]);
  return InHouseMessage({{"member", MemberRecord(call.world, *member)}});
}

void AddClanCalls(Features& features) {
  features.inHouseCalls.Add("TeamGateway_findTeamsWithMembersByPlayerID", ClanOfPlayer);
  features.inHouseCalls.Add("TeamGateway_findTeamWithMembersByTeamID", Details);
  features.inHouseCalls.Add("TeamGateway_searchTeams", SearchClans);
  features.inHouseCalls.Add("TeamGateway_findsTopTeams", TopClans);
  features.inHouseCalls.Add("TeamGateway_getTeamRanking", Ranking);
  features.inHouseCalls.Add("TeamGateway_createTeam", Create);
  features.inHouseCalls.Add("TeamGateway_modifyTeam", Modify);
  features.inHouseCalls.Add("TeamGateway_joinOpenedTeam", JoinOpenClan);
  features.inHouseCalls.Add("TeamGateway_sendRequestToTeam", AskToJoin);
  features.inHouseCalls.Add("TeamGateway_leaveTeam", Quit);
  features.inHouseCalls.Add("TeamGateway_expulseMember", Expel);
  // Promotion and demotion share one function, and the sign of the step is all that tells them
  // apart.
  features.inHouseCalls.Add("TeamGateway_promoteMember", ChangeRank<-1>);
  features.inHouseCalls.Add("TeamGateway_demoteMember", ChangeRank<+1>);
}

}  // namespace server
