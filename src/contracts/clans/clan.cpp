#include "contracts/clans/clan.hpp"

#include <algorithm>
#include <stdexcept>

#include "contracts/clans/i_clan_service.hpp"
#include "engine/base/number_text.hpp"

namespace AshvarKradel::clan {

using engine::Value;
using engine::ValueTable;

// The gateway writes numbers as numbers or as text.
static auto Whole(int32_t& number) {
  return [&number](const Value& value) { number = engine::RequireInt(engine::TextForm(value)); };
}
static auto Words(std::string& text) {
  return [&text](const Value& value) { text = engine::TextForm(value); };
}

static const ValueTable& Level(const ValueTable& object, const char* name, const char* complaint) {
  if (!object.Has(name)) throw std::invalid_argument(complaint);
  return object[name].AsTable();
}

// ---- a clan

Clan Clan::UnserializeGeneric(const ValueTable& serializedObject) {
  Clan clan;
  clan.Unserialize(serializedObject);
  return clan;
}

void Clan::Unserialize(const ValueTable& serializedObject) {
  const ValueTable& team = Level(serializedObject, "Team", "Serialized object is not a Team object");
  PersistentObject::Unserialize(serializedObject);
  Ranking = 0;
  ReadStrictly(team, {{"name", Words(Name)},
                      {"description", Words(Description)},
                      {"type", Words(Type)},
                      {"location", Words(Location)},
                      {"members_count", Whole(MembersCount)},
                      {"score", Whole(Score)},
                      {"minimum_score_requirment", Whole(MinimumScoreRequirement)},
                      {"rank", Whole(Ranking), As::Optional}});
}

ValueTable Clan::Serialize() const {
  ValueTable table = PersistentObject::Serialize();
  table.Set("className", "Team");
  table.Set("Team", ValueTable{{"name", Name},
                               {"description", Description},
                               {"type", Type},
                               {"location", Location},
                               {"members_count", MembersCount},
                               {"score", Score},
                               {"minimum_score_requirment", MinimumScoreRequirement}});
  return table;
}

void Clan::CopyFrom(const Clan& clan) {
  const int32_t ownId = id, ownRanking = Ranking;
  *this = clan;
  id = ownId;
  Ranking = ownRanking;
}

// ---- its members

ClanMember ClanMember::UnserializeGeneric(const ValueTable& table) {
  ClanMember member;
  member.Unserialize(table);
  return member;
}

void ClanMember::Unserialize(const ValueTable& memberObject) {
  const ValueTable& own = Level(memberObject, "TeamMember", "Bad serialized class, not a TeamMember");
  PersistentObject::Unserialize(memberObject);
  ReadStrictly(own, {{"player_id", Whole(PlayerID)},
                     {"team_id", Whole(TeamID)},
                     {"role_id", Whole(_roleID)},
                     {"last_message_id_seen", Whole(LastMessageIDSeen)}});
}

void ClanMember::SetRole(const Role& newRole) {
  _role = newRole;
  _roleID = newRole.Id;
}

void ClanMember::LoadInfoFromClanService(const IClanService& clanService) {
  _role = clanService.GetRoleFromRoleId(_roleID);
}

ClanMemberProxy ClanMemberProxy::UnserializeGeneric(const ValueTable& table) {
  ClanMemberProxy proxy;
  ReadStrictly(Level(table, "TeamMemberProxy", "given object is not a TeamMemberProxy object"),
               {{"team_member", [&](const Value& member) { proxy.member->Unserialize(member.AsTable()); }},
                {"member_name", Words(proxy.memberName)},
                {"player_score", Whole(proxy.playerScore)},
                {"avatar", Words(proxy.avatarURL), As::Optional},
                {"league", Whole(proxy.league), As::Optional}});
  return proxy;
}

std::vector<ClanMemberProxy> ClanMemberProxy::UnserializeGenericList(const Value& membersRaw) {
  std::vector<ClanMemberProxy> members;
  if (!membersRaw.IsList()) return members;
  for (const Value& member : membersRaw.AsList()) members.push_back(UnserializeGeneric(member.AsTable()));
  return members;
}

// ---- both together

void ClanWithMembers::CopyFrom(const ClanWithMembers& other) {
  clan.CopyFrom(other.clan);
  members = other.members;
}

void ClanWithMembers::LoadInfoFromClanService(const IClanService& clanService) {
  for (auto& one : members) one.member->LoadInfoFromClanService(clanService);
}

std::shared_ptr<ClanMember> ClanWithMembers::FindMemberWithId(int32_t playerId) const {
  auto found = std::ranges::find(members, playerId, [](auto& one) { return one.member->PlayerID; });
  return found == members.end() ? ClanMember::GetDefaultMember() : found->member;
}

size_t ClanWithMembers::FindPositionOfMember(const ClanMember& member) const {
  return size_t(std::ranges::find(members, member.id, [](auto& one) { return one.member->id; }) -
                members.begin());
}

void ClanWithMembers::RemoveMember(const ClanMember& member) {
  RemoveMemberAt(FindPositionOfMember(member));
}

void ClanWithMembers::RemoveMemberAt(size_t i) {
  if (i >= members.size()) return;
  members[i] = members.back();
  members.pop_back();
  if (clan.MembersCount > 0) --clan.MembersCount;
}

void ClanWithMembers::UpdateMember(const ClanMemberProxy& updatedMember) {
  if (size_t i = FindPositionOfMember(*updatedMember.member); i < members.size()) members[i] = updatedMember;
}

// ---- ways in

void TeamInvitation::Unserialize(const ValueTable& serialized) {
  ReadStrictly(Level(serialized, "TeamInvitation", "given object is not a TeamInvitation object"),
               {{"id", Whole(Id)},
                {"team_id", Whole(ClanId)},
                {"target_player_id", Whole(TargetPlayerId)},
                {"team_member_id", Whole(MemberId)}});
}

void ClanRequest::UnserializeFromSFS(const ValueTable& serialized) {
  ReadStrictly(Level(serialized, "TeamRequest", "Bad serialized class, not a TeamRequest"),
               {{"id", Id}, {"player_id", PlayerId}, {"team_id", ClanId}, {"date", Date}});
}

}  // namespace AshvarKradel::clan
