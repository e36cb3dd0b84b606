#pragma once
#include <memory>
#include <string>
#include <vector>

#include "data/contents/records/clan_data.hpp"
#include "networking/vexl/managers/persistent_object.hpp"

// The servers call a clan a team. All readers here throw on what they can't read.
namespace AshvarKradel::clan {

struct IClanService;

class Clan : public Networking::gateway::vexl::PersistentObject {
 public:
  static constexpr const char* GATEWAY_NAME = "TeamGateway";

  static Clan UnserializeGeneric(const engine::ValueTable& serializedObject);
  void Unserialize(const engine::ValueTable& serializedObject) override;
  engine::ValueTable Serialize() const override;
  void CopyFrom(const Clan& clan);  // but for the id and the ranking

  std::string Name, Description;
  std::string Type;      // who may join: "opened", "invitation" or "closed"
  std::string Location;  // a country's code
  int32_t MembersCount = 0, Score = 0, MinimumScoreRequirement = 0;
  int32_t Ranking = 0;  // 0 until it is known
};

// A membership. Its id is not the player's.
class ClanMember : public Networking::gateway::vexl::PersistentObject {
 public:
  static ClanMember UnserializeGeneric(const engine::ValueTable& table);
  static std::shared_ptr<ClanMember> GetDefaultMember() { return std::make_shared<ClanMember>(); }
  void Unserialize(const engine::ValueTable& memberObject) override;

  int32_t GetRoleID() const { return _roleID; }
  const Role& GetRole() const { return _role; }
  void SetRole(const Role& newRole);
  void LoadInfoFromClanService(const IClanService& clanService);  // the role: only its id comes with a member
  bool IsClanAdmin() const { return _role.Power > 126; }

  int32_t PlayerID = 0, TeamID = 0;
  int32_t LastMessageIDSeen = 0;  // in the chat

 private:
  int32_t _roleID = -1;
  Role _role;
};

// A member as lists show them. Copies share the membership.
struct ClanMemberProxy {
  std::shared_ptr<ClanMember> member = ClanMember::GetDefaultMember();
  std::string memberName, avatarURL;
  int32_t playerScore = 0, league = 0;

  static ClanMemberProxy UnserializeGeneric(const engine::ValueTable& table);
  static std::vector<ClanMemberProxy> UnserializeGenericList(const engine::Value& membersRaw);
};

// Right after joining, fewer members may be listed than the clan counts.
struct ClanWithMembers {
  Clan clan;
  std::vector<ClanMemberProxy> members;

  void CopyFrom(const ClanWithMembers& other);
  void LoadInfoFromClanService(const IClanService& clanService);
  std::shared_ptr<ClanMember> FindMemberWithId(int32_t playerId) const;  // or a default member
  size_t FindPositionOfMember(const ClanMember& member) const;           // or one past the last
  void RemoveMember(const ClanMember& member);
  void RemoveMemberAt(size_t i);  // the last one takes the place
  void UpdateMember(const ClanMemberProxy& updatedMember);
};

struct TeamInvitation {
  int32_t Id = 0, ClanId = 0, TargetPlayerId = 0;
  int32_t MemberId = 0;  // the membership of who invited

  void Unserialize(const engine::ValueTable& serialized);
};

// A player asks to join.
struct ClanRequest {
  int32_t Id = 0, ClanId = 0, PlayerId = 0, Date = 0;

  void UnserializeFromSFS(const engine::ValueTable& serialized);
};

}  // namespace AshvarKradel::clan
