#include "social/clans/quests/clan_quests_service.hpp"

#include "contracts/clans/i_clan_service.hpp"
#include "contracts/friends/i_mailbox_service.hpp"
#include "data/contents/data_service.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "networking/operation/waitable_operation.hpp"
#include "social/clans/quests/quest_requests.hpp"

namespace AshvarKradel::clan::quests {

using namespace AshvarKradel::quests;

void ClanQuestsService::Start() {
  Follow(zolvek::system::Get<Data::DataService>()->OnClanDataReceived, &ClanQuestsService::RefreshQuests);
  Follow(_clanService->OnLocalPlayerTeamChanged, &ClanQuestsService::FollowClan);
}

// The clan also changes at a log-out, when there is nobody to ask for.
void ClanQuestsService::FollowClan() {
  if (_clanService->DoesPlayerHasClan() || _clanService->HasRetrievedPlayerClanInfo())
    RefreshQuestsAndProgress();
}

void ClanQuestsService::ForgetPlayer() {
  _claimsUnderWay.clear();
  _quests.clear();
  _progressTopClans.clear();
  _ownProgressPerQuest.clear();
}

// ---- refreshing

template <class Reply>
class ClanQuestsService::RefreshOperation final : public operation::WaitableOperation<Reply> {
 public:
  RefreshOperation(ClanQuestsService* service, std::shared_ptr<GatewayRequest<Reply>> request)
      : operation::WaitableOperation<Reply>(Gateway(), std::move(request)), _service(service) {}

 private:
  void Apply(Reply& reply) override {
    _service->_quests = std::move(reply.TeamChallenges);
    _service->_ownProgressPerQuest = std::move(reply.TeamChallengesProgress);
    if constexpr (requires { reply.TopTeamChallengesProgress; })
      _service->_progressTopClans = std::move(reply.TopTeamChallengesProgress);
    _service->SetupProgress();
  }

  engine::Ref<ClanQuestsService> _service;
};

std::shared_ptr<operation::IOperation> ClanQuestsService::RefreshClanQuestsWithOwnTeamProgress() {
  return operation::LaunchOperation<RefreshOperation<GetTeamChallengesWithOwnTeamProgressResponseData>>(
      this, this, std::make_shared<GetTeamChallengesWithOwnTeamProgressRequest>());
}

std::shared_ptr<operation::IOperation> ClanQuestsService::RefreshQuestsAndProgress() {
  return operation::LaunchOperation<RefreshOperation<GetTeamChallengesWithTopTeamProgressResponseData>>(
      this, this, std::make_shared<GetTeamChallengesWithTopTeamProgressRequest>());
}

void ClanQuestsService::SetupProgress() {
  for (const Quest& quest : _quests) {
    SetupTopClansProgress(quest);
    if (_clanService->DoesPlayerHasClan()) SetupLocalClanProgress(quest);
  }
  OnQuestsUpdated();
}

void ClanQuestsService::SetupTopClansProgress(const Quest& quest) {
  for (ProgressQuest& leader : _progressTopClans[quest.Id])
    for (const ObjectiveQuest& objective : quest.Objectives) leader.Objectives.try_emplace(objective.Id);
}

void ClanQuestsService::SetupLocalClanProgress(const Quest& quest) {
  if (auto& progress = _ownProgressPerQuest[quest.Id])
    progress->AddMissingObjectives(quest);
  else
    progress = std::make_shared<OwnProgressQuest>(quest, _clanService->LocalClan()->clan);
}

// ---- claiming

// It keeps ids: a refresh may replace the records before the reply comes.
class ClanQuestsService::ClaimOperation final : public operation::WaitableOperation<ClaimResponse> {
 public:
  ClaimOperation(ClanQuestsService* service, std::shared_ptr<GatewayRequest<ClaimResponse>> request,
                 const Claim& claim)
      : WaitableOperation(Gateway(), std::move(request)), _service(service), _claim(claim) {}

 private:
  void OnResponse(const Response& response) override {
    _service->_claimsUnderWay.erase(_claim);
    if (!response.Success) return _service->OnClaimFailed(response.Data ? response.Data->ErrorKey : "");
    _service->MarkAsClaimed(_claim);
    _service->_mailboxService->RefreshMails();
  }

  engine::Ref<ClanQuestsService> _service;
  Claim _claim;
};

void ClanQuestsService::ClaimObjective(const OwnProgressObjectiveQuest& objective) {
  const Claim claim{objective.QuestAssociated->Id, objective.Id};
  if (_claimsUnderWay.insert(claim).second)
    operation::LaunchOperation<ClaimOperation>(this, this, std::make_shared<ObjectiveClaimRequest>(objective),
                                               claim);
}

void ClanQuestsService::ClaimQuest(const Quest& quest) {
  const Claim claim{quest.Id, {}};
  if (_claimsUnderWay.insert(claim).second)
    operation::LaunchOperation<ClaimOperation>(this, this, std::make_shared<QuestClaimRequest>(quest), claim);
}

void ClanQuestsService::MarkAsClaimed(const Claim& claim) {
  if (!_ownProgressPerQuest.contains(claim.questId)) return;
  OwnProgressQuest& progress = *_ownProgressPerQuest.at(claim.questId);
  if (!claim.objectiveId)
    progress.Claim();
  else if (progress.Objectives.contains(*claim.objectiveId))
    progress.Objectives.at(*claim.objectiveId).Claim();
}

}  // namespace AshvarKradel::clan::quests
