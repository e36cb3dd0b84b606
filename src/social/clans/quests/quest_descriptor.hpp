#pragma once
#include "social/clans/quests/quest.hpp"

// Quests as the screen shows them. They follow the claims of the records that they were made from.
namespace zolvek::controller::quest {

using AshvarKradel::quests::RewardEntry;

// What a quest and an objective share: a gauge, and rewards at its end.
struct Goal : engine::Object {
  engine::Event<> OnClaim;
  int32_t Id = 0, Progress = 0, TargetValue = 0;
  bool IsComplete = false, IsClaimed = false;
  std::vector<RewardEntry> Rewards;

  void Claim();
};

struct ObjectiveDescriptor : Goal {
  std::string Title, Description;  // text keys

  ObjectiveDescriptor(const AshvarKradel::quests::ObjectiveQuest& objective,
                      AshvarKradel::quests::OwnProgressQuest* ofQuest);
};

// Its gauge counts the objectives that are complete.
struct QuestDescriptor : Goal {
  std::vector<std::shared_ptr<ObjectiveDescriptor>> Objectives;
  engine::DateTime EndTime;
  engine::TimeSpan Length;
  bool CanPlayerEarnRewards = true;

  QuestDescriptor(const AshvarKradel::quests::Quest& quest, AshvarKradel::quests::OwnProgressQuest* progress);
  bool IsAllDone() const;  // nothing is left but its own rewards, and these are for the player
};

}  // namespace zolvek::controller::quest
