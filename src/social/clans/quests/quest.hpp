#pragma once
#include <map>

#include "contracts/shop/reward_entry.hpp"
#include "engine/base/date.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::clan {
class Clan;
}

// What the members of a clan reach together, and how far they are. The servers call a quest a team challenge.
namespace AshvarKradel::quests {

struct ObjectiveQuest {
  int32_t Id = 0;
  std::string Title, Description;  // text keys
  std::string Type;
  int32_t TargetValue = 0;
  std::vector<RewardEntry> Rewards;

  void Read(const engine::ValueTable& table);
};

struct Quest {
  int32_t Id = 0;
  int32_t TimeBegin = 0;  // in Unix seconds
  engine::DateTime TimeEnd;
  std::vector<RewardEntry> Rewards;
  std::vector<ObjectiveQuest> Objectives;
  bool CanPlayerEarnRewards = false;

  void Read(const engine::ValueTable& table);
};

// ---- the player's clan

struct OwnProgressQuest;

struct OwnProgressObjectiveQuest {
  engine::Event<> OnClaim;
  const OwnProgressQuest* QuestAssociated = nullptr;  // which holds it
  int32_t Id = 0, Progress = 0;
  bool IsComplete = false, AreRewardsClaimed = false;
  std::map<int32_t, int32_t> ClanMemberContributionsByPlayerId;

  void Read(const engine::ValueTable& table);
  void Claim();
};

struct OwnProgressQuest {
  engine::Event<> OnClaim;
  int32_t Id = -1, ClanId = -1;
  std::string ClanName;
  bool Completed = false, RewardsClaimed = false;
  std::map<int32_t, OwnProgressObjectiveQuest> Objectives;

  OwnProgressQuest() = default;
  OwnProgressQuest(const Quest& challenge, const clan::Clan& clan);
  OwnProgressQuest(const OwnProgressQuest&) = delete;  // its objectives point at it

  void Read(const engine::ValueTable& table);
  void AddMissingObjectives(const Quest& quest);
  void Claim();
};
using OwnProgressByQuest = std::map<int32_t, std::shared_ptr<OwnProgressQuest>>;

// ---- the leading clans

struct ProgressObjectiveQuest {
  int32_t Progress = 0;
  bool Completed = false;
};

struct ProgressQuest {
  int32_t ChallengeId = 0, ClanId = 0;
  std::string ClanName;
  bool Completed = false;
  std::map<int32_t, ProgressObjectiveQuest> Objectives;

  void Read(const engine::ValueTable& table);
};
using TopProgressByQuest = std::map<int32_t, std::vector<ProgressQuest>>;

}  // namespace AshvarKradel::quests
