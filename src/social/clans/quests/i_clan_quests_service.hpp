#pragma once
#include "networking/operation/operation.hpp"
#include "social/clans/quests/quest.hpp"

namespace AshvarKradel::clan::quests {

using AshvarKradel::quests::OwnProgressByQuest;
using AshvarKradel::quests::OwnProgressObjectiveQuest;
using AshvarKradel::quests::Quest;
using AshvarKradel::quests::TopProgressByQuest;

// The quests of the moment. A member of a clan finds progress for each of them and for each objective.
struct IClanQuestsService {
  virtual ~IClanQuestsService() = default;

  engine::Event<const std::string& /*errorKey, or empty*/> OnClaimFailed;
  engine::Event<> OnQuestsUpdated;  // all records are new ones

  virtual const std::vector<Quest>& Quests() const = 0;
  virtual const TopProgressByQuest& ProgressTopClans() const = 0;
  virtual const OwnProgressByQuest& OwnProgressPerQuest() const = 0;

  virtual std::shared_ptr<operation::IOperation> RefreshClanQuestsWithOwnTeamProgress() = 0;
  virtual std::shared_ptr<operation::IOperation> RefreshQuestsAndProgress() = 0;  // the leading clans' too

  // A success raises the progress record's OnClaim. The rewards come by mail. A claim that is under way is
  // not sent again.
  virtual void ClaimObjective(const OwnProgressObjectiveQuest& objective) = 0;
  virtual void ClaimQuest(const Quest& quest) = 0;
};

}  // namespace AshvarKradel::clan::quests
