#include "social/clans/quests/quest_descriptor.hpp"

namespace zolvek::controller::quest {

void Goal::Claim() {
  IsClaimed = true;
  OnClaim();
}

ObjectiveDescriptor::ObjectiveDescriptor(const AshvarKradel::quests::ObjectiveQuest& objective,
                                         AshvarKradel::quests::OwnProgressQuest* ofQuest)
    : Title(objective.Title), Description(objective.Description) {
  Id = objective.Id;
  TargetValue = objective.TargetValue;
  Rewards = objective.Rewards;
  if (!ofQuest || !ofQuest->Objectives.contains(Id)) return;

  auto& progress = ofQuest->Objectives.at(Id);
  IsComplete = progress.IsComplete;
  IsClaimed = progress.AreRewardsClaimed;
  Progress = IsComplete ? TargetValue : progress.Progress;
  progress.OnClaim.Add(this, &Goal::Claim);
}

QuestDescriptor::QuestDescriptor(const AshvarKradel::quests::Quest& quest,
                                 AshvarKradel::quests::OwnProgressQuest* progress)
    : EndTime(quest.TimeEnd),
      Length(EndTime - engine::DateTime::FromUnixSeconds(quest.TimeBegin)),
      CanPlayerEarnRewards(quest.CanPlayerEarnRewards) {
  Id = quest.Id;
  Rewards = quest.Rewards;
  for (auto& objective : quest.Objectives)
    Objectives.push_back(std::make_shared<ObjectiveDescriptor>(objective, progress));
  TargetValue = int32_t(Objectives.size());
  Progress = int32_t(std::ranges::count_if(Objectives, &Goal::IsComplete));
  if (!progress) return;

  IsComplete = progress->Completed;
  IsClaimed = progress->RewardsClaimed;
  progress->OnClaim.Add(this, &Goal::Claim);
}

bool QuestDescriptor::IsAllDone() const {
  auto isDone = [](auto& objective) { return objective->IsComplete && objective->IsClaimed; };
  return IsComplete && CanPlayerEarnRewards && std::ranges::all_of(Objectives, isDone);
}

}  // namespace zolvek::controller::quest
