#pragma once
#include <set>

#include "data/service.hpp"
#include "social/clans/quests/i_clan_quests_service.hpp"

namespace AshvarKradel::clan {
struct IClanService;
}
namespace AshvarKradel::Data {
struct ResponseClanData;
}
namespace AshvarKradel::mailbox {
struct IMailboxService;
}

namespace AshvarKradel::clan::quests {

class ClanQuestsService : public Service<ClanQuestsService, IClanQuestsService> {
 public:
  const std::vector<Quest>& Quests() const override { return _quests; }
  const TopProgressByQuest& ProgressTopClans() const override { return _progressTopClans; }
  const OwnProgressByQuest& OwnProgressPerQuest() const override { return _ownProgressPerQuest; }

  std::shared_ptr<operation::IOperation> RefreshClanQuestsWithOwnTeamProgress() override;
  std::shared_ptr<operation::IOperation> RefreshQuestsAndProgress() override;
  void ClaimObjective(const OwnProgressObjectiveQuest& objective) override;
  void ClaimQuest(const Quest& quest) override;

 private:
  template <class Reply>
  class RefreshOperation;
  class ClaimOperation;
  struct Claim {
    int32_t questId;
    std::optional<int32_t> objectiveId;  // none: the quest's own rewards

    auto operator<=>(const Claim&) const = default;
  };

  void Start() override;
  void ForgetPlayer() override;
  void RefreshQuests(const Data::ResponseClanData&) { RefreshQuestsAndProgress(); }
  void FollowClan();
  void SetupProgress();
  void SetupTopClansProgress(const Quest& quest);
  void SetupLocalClanProgress(const Quest& quest);
  void MarkAsClaimed(const Claim& claim);

  Uses<IClanService> _clanService;
  Uses<mailbox::IMailboxService> _mailboxService;
  std::vector<Quest> _quests;
  TopProgressByQuest _progressTopClans;
  OwnProgressByQuest _ownProgressPerQuest;
  std::set<Claim> _claimsUnderWay;
};

}  // namespace AshvarKradel::clan::quests
